import { commands } from '@app/core/api/commands';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { channel } from './base/channel';
import type { Request } from './base/server';
import { client } from './client';
import { Media } from './media/media';
import { painter } from './media/pictures/painter';
import { idOf } from './people/demo/cast';

it('never lets a command that is not built look like a success', async () => {
  const quiet = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const answer = channel([], client().service);
  const request = { method: 'POST', path: '/service/api' } as Request;
  for (const cmd of [commands.send_login.cmd, 1, undefined]) {
    expect(await answer({ ...request, json: () => ({ cmd, data: {} }) })).toEqual({ json: { status: 501 } });
  }
  expect(quiet.mock.calls[0][0]).toContain('send_login');
});

it('takes commands in the sender’s own name only', async () => {
  const { sendAs } = client();
  const [haneul, seoah] = ['haneul', 'seoah'].map(idOf);
  const mailsOfHaneul = (sender: number) => sendAs(sender, 'send_postbox_list', haneul, 0);
  expect((await mailsOfHaneul(haneul)).lists.length).toBeGreaterThan(0);
  for (const someone of [seoah, 0]) await expect(mailsOfHaneul(someone)).rejects.toThrow('202');
  expect((await sendAs(seoah, 'send_usr_scrap_list_usr', haneul)).length).toBeGreaterThan(0);
  const { idx } = await sendAs(haneul, 'send_post_create', { acctid: haneul, content: 'Only my fans know', hidden: 2 });
  const readsIt = async (viewer: number) =>
    (await sendAs(viewer, 'send_my_post_list', haneul, 0)).lists.some((story) => story.idx === idx);
  await sendAs(seoah, 'send_usr_scrap_usr', seoah, haneul, 'D');
  expect([await readsIt(haneul), await readsIt(seoah)]).toEqual([true, false]);
});

it('signs only uploads of the announced kind into known folders', async () => {
  const { ask } = client();
  const sign = (name: string, type: string) => ask(`/service/api/aws/sign?file-name=${name}&file-type=${type}`);
  expect(await sign('post/abc.jpg', 'image/jpeg')).toHaveProperty('json.signedRequest');
  for (const [name, type] of [
    ['post/abc.jpg', 'video/mp4'], ['etc/abc.jpg', 'image/jpeg'], ['post/../abc.jpg', 'image/jpeg'],
    ['post/abc.html', 'text/html'],
  ]) {
    expect(await sign(name, type)).toMatchObject({ status: 403 });
  }
});

it('keeps what is stored under a name', async () => {
  const media = new Media(fs.mkdtempSync(path.join(os.tmpdir(), 'media-')), painter);
  const photo = fs.readFileSync('src/assets/imgs/tutorial_en_1.jpg');
  const store = (name: string) => media.store(media.sign(name, 'image/jpeg')!, 'image/jpeg', photo);
  expect([await store('post/new.jpg'), await store('post/new.jpg'), await store('profile-usr/face-haneul.jpg')]).toEqual([
    true, false, false,
  ]);
});

it('translates texts in their order, as markup', async () => {
  const { ask } = client();
  const reply = await ask('/service/translate?key=local', { q: ["It's &lt;me&gt;<br>", ''], target: 'ko' });
  const translations = [{ translatedText: '[ko] It&#39;s &lt;me&gt;<br>' }, { translatedText: '' }];
  expect(reply).toEqual({ json: { data: { translations } } });
});

it('makes short links that lead into the app, and nowhere else', async () => {
  const { ask } = client();
  const made = await ask('/service/links', { canonicalIdentifier: 'clgpost,12' });
  expect(await ask((made?.json as { url: string }).url)).toEqual({ redirect: '/?link=clgpost,12' });
  for (const canonicalIdentifier of ['//elsewhere', 'clgpost,1/../2', 'clgpost', undefined]) {
    expect(await ask('/service/links', { canonicalIdentifier })).toMatchObject({ status: 400 });
  }
});
