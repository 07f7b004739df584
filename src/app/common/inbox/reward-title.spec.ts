import { TestBed } from '@angular/core/testing';
import { ParamProvider } from '@app/core/param/param';
import { provideTranslateService } from '@ngx-translate/core';
import { RewardTitle } from './reward-title';

it.each([
  [{ rewardtype: 1 }, 'yuki Mail_1', 'yuki Mail_1'],
  [{ rewardtype: 2 }, 'yuki Mail_2', 'Mail_2 yuki'],
  [{ rewardtype: 2, statecd: 'O' }, 'yuki Mail_2_Out', 'Mail_2_Out yuki'],
  [{ rewardtype: 2, statecd: 'X' }, '', ''],
  [{ rewardtype: 4, msg: 'Well done' }, 'Mail_4 : Well done', 'Mail_4 : Well done'],
  [{ rewardtype: 5, msg: 'Well done' }, 'Mail_5', 'Mail_5'],
  [{ rewardtype: 6, statecd: 'I' }, 'yuki Mail_6', 'Mail_6 yuki'],
  [{ rewardtype: 9, statecd: 'O' }, 'yuki Mail_9', 'yuki Mail_9'],
])('the title of %j puts the name where its language has it', (reward, korean, english) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const shown = (['ko', 'en'] as const).map((language) => {
    TestBed.inject(ParamProvider).locale_ui.set(language);
    const title = TestBed.createComponent(RewardTitle);
    title.componentRef.setInput('reward', { msg: '', ...reward });
    title.componentRef.setInput('name', 'yuki');
    title.detectChanges();
    return title.nativeElement.textContent.replace(/\s+/g, ' ').trim();
  });
  expect(shown).toEqual([korean, english]);
});
