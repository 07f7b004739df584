import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AuditionCard } from './audition-card';

describe('an audition card', () => {
  it.each([
    { dday: 16, ended: false, shows: 'Audition_State1' },
    { dday: 15, ended: false, shows: 'D-15 Audition_State1' },
    { dday: 0, ended: false, shows: 'Audition_State1' },
    { dday: -1, ended: false, shows: 'Audition_State2' },
    { dday: -1, ended: true, shows: 'Audition_State2' },
    { dday: -1, ended: true, statecd: 'D', shows: 'Audition_State3' },
    { dday: 5, ended: true, statecd: 'D', shows: 'Audition_State3' },
  ])('says $shows with $dday days left', ({ shows, ended, ...row }) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const card = TestBed.createComponent(AuditionCard);
    const audition = { enddate: '', title: '', name: '', comment: '', statecd: 'A', scrapcnt: 0, ...row };
    card.componentRef.setInput('audition', audition);
    card.componentRef.setInput('ended', ended);
    card.detectChanges();
    const texts = [...card.nativeElement.querySelectorAll('.left, .state')].map((one: Element) => one.textContent?.trim());
    expect(texts.join(' ')).toBe(shows);
  });
});
