import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { IonContent } from '@ionic/angular/ion-content';
import { UploadMeter } from '../media/upload-meter';
import { ApplyBar } from '../ui/apply-bar';

/** An `Editing`, or what else knows what is missing and sends it. */
type Sending = { form: { missing: () => readonly TextKey[] }; locked: () => boolean; send: () => unknown; giveUp?: () => unknown };

/** The page of an editor, around its fields: `<app-editor heading="Create_Notice" [editing]="editing" (closed)="close()">`. */
@Component({
  selector: 'app-editor',
  imports: [ApplyBar, IonContent, UploadMeter],
  template: `
    <app-apply-bar
      icon="send"
      [heading]="heading()"
      [missing]="editing().form.missing()"
      [ready]="!editing().locked()"
      (applied)="editing().send()"
      (closed)="leave()"
    />
    <ion-content [scrollY]="scrolls()">
      <ng-content />
    </ion-content>
    @if (editing().locked()) {
      <app-upload-meter />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Editor {
  readonly heading = input.required<TextKey>();
  readonly editing = input.required<Sending>();
  /** A page that moves in or out stands still. */
  readonly scrolls = input(true);
  readonly closed = output();

  protected leave() {
    this.editing().giveUp?.();
    this.closed.emit();
  }
}
