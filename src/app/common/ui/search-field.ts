import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard } from '@app/device/keyboard';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { SearchbarNames } from './searchbar-names';
import { Timers } from '../page/timers';

/** A field whose text is searched for at the keyboard's enter key. Typing alone never searches. */
@Component({
  selector: 'app-search-field',
  imports: [IonSearchbar, SearchbarNames, TranslatePipe],
  template: `
    <ion-searchbar
      mode="ios"
      type="search"
      inputmode="search"
      enterkeyhint="search"
      [placeholder]="hint() | translate"
      (ionInput)="typed.set($event.detail.value ?? '')"
      (keyup.enter)="submit()"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    /* On a page that finds things it stands in the bar. */
    :host-context(ion-header) {
      padding: 0 var(--z-space-4) var(--z-space-1);
      background: var(--z-surface);
    }

    ion-searchbar {
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchField {
  private readonly utilHelper = inject(UtilHelper);
  private readonly timers = new Timers();
  private readonly bar = viewChild.required(IonSearchbar);

  /** What can be found. */
  readonly hint = input.required<TextKey>();
  /** A text with fewer letters isn't searched for. */
  readonly shortest = input(2);
  readonly find = output<string>();

  protected readonly typed = signal('');
  private readonly searched = signal('');
  /** Something else stands here than what was searched for, or nothing: what was found belongs to the old words. */
  readonly isAhead = computed(() => this.typed() !== this.searched());

  focus() {
    return this.bar().setFocus();
  }

  searchFor(text: string) {
    this.bar().value = text;
    this.typed.set(text);
    this.submit();
  }

  /** Some keyboards hand over the last letter only after the enter key. */
  submit() {
    this.timers.clear();
    this.timers.after(400, () => this.send(this.bar().value ?? ''));
  }

  private send(text: string) {
    if (!text) return;
    if (text.length < this.shortest()) return this.utilHelper.presentToast('Input_Need_2length', 'middle');
    hideKeyboard();
    this.searched.set(text);
    this.find.emit(text);
  }
}
