import { TestBed } from '@angular/core/testing';
import { Sharing } from '@app/common/share/sharing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { renderPopup } from '../popup.testing';
import { ChallInfoComponent } from './challenge-info';

const challenge = {
  idx: 7, title: '무대', title_en: '', cnt: 0, startdate: '2027-05-01', enddate: '2027-05-09', sdaymin: -60, ddaymin: 60,
  imageX: ['cover.jpg'], imageX_en: undefined,
};

const open = async (record: object, details: object) => {
  const data = { ...challenge, ...record };
  const learned = vi.fn();
  const param = () => {
    const param = new ParamProvider();
    param.locale_ui.set('en');
    param.chall_info = { data, learned };
    return param;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ParamProvider, useFactory: param },
      { provide: HttpSendProvider, useValue: { send_challenge_info: async () => details } },
      { provide: DatahelperProvider, useValue: { getMyAcctId: () => 0, getDateStringWithoutTZDue3: (date: string) => date } },
      { provide: UtilHelper, useValue: {} },
      { provide: Sharing, useValue: {} },
    ],
  });
  const { fixture, element } = renderPopup('challengeInfo', ChallInfoComponent, {});
  await vi.waitFor(() => expect(learned).toHaveBeenCalled());
  await fixture.whenStable();
  return { learned, text: element.textContent.replace(/\s+/g, ' '), pictures: element.querySelectorAll('app-picture').length };
};

it.each([
  ['before the start', { sdaymin: 60 }, 'Opening soon2027-05-01 (UTC+9)'],
  ['while it runs', {}, '0 challenging ~ 2027-05-09 (UTC+9)'],
  ['after the end', { ddaymin: -1, cnt: 12 }, '12 challenged ~ 2027-05-09 (UTC+9)'],
])('says when it runs: %s', async (_, record, expected) => {
  expect((await open(record, {})).text).toContain(expected);
});

it('shows each text in the own language where there is one, and hands what it learned to the viewer', async () => {
  const round = { mission: '한 소절', nextmaxusr: 3, type: 2 };
  const details = { content: '노래', content2: '보상', content2_en: 'Reward', clgtype: 2, tournament: round };
  const { learned, text, pictures } = await open({}, details);
  for (const shown of ['무대', '노래', 'Reward', 'Mission of Round 1', '한 소절', 'Top-ranked 3 Challengers']) expect(text).toContain(shown);
  expect(text).not.toContain('보상');
  expect(learned).toHaveBeenCalledWith(expect.objectContaining({ content: '노래', clgtype: 2, type: 2 }));
  expect(pictures).toBe(1);
});
