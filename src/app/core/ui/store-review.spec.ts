import { TestBed } from '@angular/core/testing';
import { PlayedPhone } from '../../../environments/played-phone';
import { DatahelperProvider } from '../session/datahelper';
import { questions } from './popup-kinds';
import { PopupOpener } from './popups';
import { moments, type ReviewMoment, StoreReview } from './store-review';

let counters: readonly number[];
let accepted: boolean;
const openPopup = vi.fn();
const yes = { yesno_flag: questions.rateApp, yesno_data: 7, yesno: true };

beforeEach(() => {
  counters = Array(8).fill(0);
  accepted = false;
  openPopup.mockReset().mockResolvedValue(undefined);
  window.phone = new PlayedPhone();
  const datahelper = {
    getStoreReviewCnt: () => counters,
    setStoreReviewCnt: async (changed: readonly number[]) => (counters = changed),
    getStoreReviewUi: () => accepted,
    setStoreReviewUi: async (done: boolean) => (accepted = done),
    getPackageName: () => 'com.zelvoria.app',
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: DatahelperProvider, useValue: datahelper },
      { provide: PopupOpener, useValue: { openPopup } },
    ],
  });
});

const count = async (moment: ReviewMoment, times: number) => {
  for (let n = 0; n < times; n++) await TestBed.inject(StoreReview).check(moment, 7);
};

it('asks at the thirtieth like, then at every moment, four times in all', async () => {
  await count(moments.like, 29);
  expect(openPopup).not.toHaveBeenCalled();
  await count(moments.like, 10);
  expect(openPopup).toHaveBeenCalledTimes(4);
  expect(counters).toEqual([4, 0, 0, 33, 0, 0, 0, 0]);
});

it('asks once while nobody has answered yet', () => {
  openPopup.mockReturnValue(new Promise(() => undefined));
  for (let n = 0; n < 3; n++) void count(moments.purchase, 1);
  expect(openPopup).toHaveBeenCalledTimes(1);
});

it('goes to the app store on a yes, and never asks again', async () => {
  openPopup.mockResolvedValue(yes);
  await count(moments.purchase, 3);
  expect(openPopup).toHaveBeenCalledTimes(1);
  expect(window.phone?.asked).toEqual(['event popup_app_store_review', 'store review', 'event go_app_store_review']);
  expect(counters[moments.purchase]).toBe(1);
});
