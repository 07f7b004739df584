import { TestBed } from '@angular/core/testing';
import { orderSteps } from '@app/core/ui/popup-kinds';
import { renderPopup } from '@app/popups/popup.testing';
import { PayYesNoPopupComponent } from './step-popup';

it('keeps an answer for whoever comes back to it, but not for what the other side has said since', () => {
  const inputs = { yesno_flag: orderSteps.refuseRefund, yesno_data: { buyidx: 1, shoptype: 2, refundcmt: 'Too small' } };
  const first = renderPopup('orderStep', PayYesNoPopupComponent, inputs);
  const written = (page: Element) => page.querySelector('textarea')!;
  written(first.element).value = 'You wore them';
  written(first.element).dispatchEvent(new Event('input'));
  first.fixture.detectChanges();
  const again = () => {
    const fixture = TestBed.createComponent(PayYesNoPopupComponent);
    fixture.detectChanges();
    return written(fixture.nativeElement).value;
  };
  expect(again()).toBe('You wore them');
  inputs.yesno_data = { ...inputs.yesno_data, refundcmt: 'They broke on the first day' };
  expect(again()).toBe('They broke on the first day');
});
