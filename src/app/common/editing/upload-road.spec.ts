import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { UploadRoad } from './upload-road';

const files = { photo: { photos: ['data:image/jpeg;base64,QQ==', 'data:image/jpeg;base64,Qg=='] }, clip: { video: '' } };

const setUp = () => {
  const events: string[] = [];
  const says = (name: string) => (...words: unknown[]) => void events.push([name, ...words].join(' '));
  let named = 0;
  const session = { acctid: 1, getMyAcctId: () => session.acctid, getCurrentTZ: () => '' };
  const channel = {
    upload_percent: signal(96),
    askAgain: () => undefined,
    randomString: () => `${++named}`,
    send_aws_signedup_req: async (key: string) => key,
    send_aws_upload_file: vi.fn(async (key: string): Promise<unknown> => says('stored')(key)),
  };
  const util = {
    btnFeedback: () => undefined,
    loadingProgress2: async () => says('busy')(),
    loadingEnd: async () => says('free')(),
    presentToastTime: (key: string) => (says('notice')(key), async () => undefined),
    presentToast: says('toast'),
    alertShow: says('alert'),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: channel },
      { provide: DatahelperProvider, useValue: session },
      { provide: UtilHelper, useValue: util },
    ],
  });
  return { events, channel, session, road: TestBed.runInInjectionContext(() => new UploadRoad('post')) };
};

it('sends the command once, after all files are stored, and holds the editor until the media host is ready', async () => {
  const { events, road } = setUp();
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval'] });
  const command = vi.fn(async (names: object) => (events.push(JSON.stringify(names)), { result: 200 }));
  const sent = road.send({ notice: 'Uploading', files, command });
  expect(await road.send({ files, command })).toBeUndefined();
  await vi.waitFor(() => expect(command).toHaveBeenCalled());
  await vi.advanceTimersByTimeAsync(3900);
  expect(events).toEqual(['busy', 'notice Uploading', 'stored post/1.jpg', 'stored post/2.jpg', '{"photo":"1.jpg,2.jpg","clip":""}']);
  await vi.advanceTimersByTimeAsync(100);
  vi.useRealTimers();
  expect([await sent, events.at(-1), road.sending()]).toEqual([{ photo: '1.jpg,2.jpg', clip: '' }, 'free', true]);
});

it('sends nothing while a file is missing, and lets the person try again after any failure', async () => {
  const { events, channel, road } = setUp();
  const command = vi.fn(async () => ({ result: 404 }));
  channel.send_aws_upload_file.mockResolvedValueOnce('err');
  expect(await road.send({ files, command })).toBeUndefined();
  expect([command.mock.calls, events.at(-1), road.sending()]).toEqual([[], 'alert 1002', false]);
  expect(await road.send({ files, command })).toBeUndefined();
  expect([events.at(-1), road.sending()]).toEqual(['toast NETWORK_DATA_ERR middle', false]);
});

it('sends nothing once somebody else has signed in', async () => {
  const { events, channel, session, road } = setUp();
  const command = vi.fn();
  channel.send_aws_upload_file.mockImplementation(async () => void (session.acctid = 2));
  expect(await road.send({ files, command })).toBeUndefined();
  expect([command.mock.calls, events, road.sending()]).toEqual([[], ['busy', 'free'], false]);
});
