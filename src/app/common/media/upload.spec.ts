import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppEnvironment } from '@env';
import { MediaUpload } from './upload';

const photo = (letter: string) => `data:image/png;base64,${btoa(letter)}`;

const setUp = () => {
  let named = 0;
  const channel = {
    randomString: () => `photo${named++}`,
    upload_percent: { set: vi.fn() },
    send_aws_signedup_req: vi.fn(async (key: string, type: string) => `${key} ${type}`),
    send_aws_upload_file: vi.fn(async (_address: string, _file: Blob): Promise<unknown> => ''),
    send_new_aws_upload_file: vi.fn(async (_address: string, _file: Blob): Promise<unknown> => ''),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: channel },
      { provide: DatahelperProvider, useValue: { getCurrentTZ: () => 17 } },
    ],
  });
  return { channel, media: TestBed.runInInjectionContext(() => new MediaUpload('post')) };
};

it('keeps what is stored, so that a retry sends only the missing photo', async () => {
  const { channel, media } = setUp();
  const kept = `${AppEnvironment.media_url}/post/l/old.jpg`;
  channel.send_aws_upload_file.mockResolvedValueOnce('').mockResolvedValueOnce('err');
  expect(await media.photos([kept, photo('a'), photo('b')])).toBeUndefined();
  expect(await media.photos([kept, photo('a'), photo('b')])).toEqual(['old.jpg', 'photo017.jpg', 'photo217.jpg']);
  expect(channel.send_aws_upload_file.mock.calls.map(([address, file]) => [address, file.type])).toEqual(
    [0, 1, 2].map((k) => [`post/photo${k}17.jpg image/jpeg`, 'image/jpeg']),
  );
});

it('answers with nothing when the address is refused or the video cannot be read', async () => {
  const { channel, media } = setUp();
  expect(await media.video('nowhere:video')).toBeUndefined();
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('No such file', { status: 404 }));
  expect(await media.video('http://localhost/_capacitor_file_/gone.mp4')).toBeUndefined();
  expect(await media.video(`${AppEnvironment.media_url}/post/m/old.mp4#t=0.1`)).toBe('old.mp4');
  channel.send_aws_signedup_req.mockRejectedValue(new Error());
  expect(await media.photos([photo('a')])).toBeUndefined();
  expect(channel.send_new_aws_upload_file).not.toHaveBeenCalled();
});
