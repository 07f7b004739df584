import { TestBed } from '@angular/core/testing';
import type { Type } from '@angular/core';
import type { PopupInputs, PopupKind } from '@app/core/ui/popup-kinds';
import { Popup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import english from '../../assets/i18n/en.json';

/** Renders a popup's component by itself, in English, with what it is given. */
export function renderPopup<K extends PopupKind>(_kind: K, component: Type<unknown>, inputs: PopupInputs<K>) {
  const popup = new Popup<K>(inputs);
  const toasts: string[] = [];
  const ignore = () => undefined;
  const utilHelper = { btnFeedback: ignore, gladOf: ignore, presentToast: (key: string) => toasts.push(key) };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'en' }),
      { provide: UtilHelperLite, useValue: utilHelper },
      { provide: Popup, useValue: popup },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('en', english);
  const fixture = TestBed.createComponent(component);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map((found) => found.textContent?.trim().replace(/\s+/g, ' '));
  const press = (text: string) =>
    [...element.querySelectorAll<HTMLElement>('ion-button, button')].find((button) => button.textContent?.trim() === text)?.click();
  return { popup, fixture, element, texts, press, toasts };
}
