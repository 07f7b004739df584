import assert from 'node:assert/strict';
import fs from 'node:fs/promises';
import type { ParamProvider } from '@app/core/param/param';
import type { UtilHelper } from '@app/core/ui/util-helper';
import type { Page } from '@playwright/test';
import { journey } from './journey';
import { enterAsGuest } from './people';

type Answer = { img_data?: string[]; v_data?: string };

/** Opens a picker page with a file of the device, as an editor does. Answers what comes back to the editor. */
const pickInto = async (page: Page, route: 'util/img-pick' | 'util/video-pick', file: string, wishes: object) => {
  const type = route === 'util/img-pick' ? 'image/jpeg' : 'video/mp4';
  const data = `data:${type};base64,${await fs.readFile(file, 'base64')}`;
  const answers = await page.evaluateHandle(
    async ([route, data, wishes]) => {
      const param = (await window.phone!.app!('param')) as ParamProvider;
      const answers: Answer[] = [];
      const callback = (answer: Answer) => void answers.push(answer);
      void param.openPage(route, { data, slot: 0, enterflag: 0, trimflg: 1, cropflg: 1, callback, ...wishes });
      return answers;
    },
    [route, data, wishes] as const,
  );
  return async () => {
    await page.waitForURL('**/tab/home');
    const all = (await answers.jsonValue()) as Answer[];
    assert.equal(all.length, 1);
    return all[0];
  };
};

journey('a photo is cropped to exactly what its editor needs, black where it ends', async ({ page }) => {
  await enterAsGuest(page);
  for (const [enterflag, width, height] of [[0, 900, 900], [1, 1100, 1100], [2, 1000, 1400]]) {
    const answer = await pickInto(page, 'util/img-pick', 'src/assets/imgs/tutorial_en_1.jpg', { enterflag });
    const picker = page.locator('app-img-pick');
    const apply = picker.getByRole('button', { name: 'Confirm' });
    await apply.and(page.locator('button:enabled')).waitFor();
    await picker.getByRole('group', { name: 'Edit Photo' }).hover();
    await page.mouse.wheel(0, 300);
    await apply.dblclick();
    const crop = await page.evaluate(async (address) => {
      const picture = await createImageBitmap(await (await fetch(address)).blob());
      const canvas = Object.assign(document.createElement('canvas'), { width: picture.width, height: picture.height });
      const paper = canvas.getContext('2d')!;
      paper.drawImage(picture, 0, 0);
      return [picture.width, picture.height, ...paper.getImageData(0, 0, 1, 1).data];
    }, (await answer()).img_data![0]);
    assert.deepEqual(crop, [width, height, 0, 0, 0, 255]);
    // While the page moves out, it would take the next wheel.
    await picker.waitFor({ state: 'detached' });
  }
});

journey('a video is trimmed and framed, and only then goes to its editor', async ({ page }) => {
  await enterAsGuest(page);
  const answer = await pickInto(page, 'util/video-pick', 'src/assets/imgs/tutorial_en.mp4', { cropflg: 3 });
  await page.getByLabel('End').fill('5');
  await page.getByText('5 seconds').waitFor();
  await page.getByRole('button', { name: 'Confirm' }).last().click();
  await page.locator('video[controls]').waitFor({ timeout: 60_000 });
  await page.getByRole('button', { name: 'Confirm' }).click();
  const clip = await page.evaluate(async (src) => {
    const video = Object.assign(document.createElement('video'), { src });
    await new Promise((resolve) => (video.onloadedmetadata = resolve));
    return [Math.round(video.duration), video.videoWidth === video.videoHeight];
  }, (await answer()).v_data!);
  assert.deepEqual(clip, [5, true]);
});

journey('the photo viewer opens where it was asked to, and two fingers bring a photo closer', async ({ page, context }) => {
  await enterAsGuest(page);
  // It gets lost on its way, and comes after all.
  await page.route('**/all.jpg', (route) => route.abort(), { times: 1 });
  const imgs = ['tutorial_en_1.jpg', 'tutorial_en_2.jpg', 'all.jpg'].map((name) => `assets/imgs/${name}`);
  const viewer = page.evaluate(async (imgs) => {
    const util = (await window.phone!.app!('utilHelper')) as UtilHelper;
    return (await util.openPopup('images', { imgs, index: 2, flg: 2 })) ?? 'closed';
  }, imgs);
  const photo = page.getByRole('img', { name: 'Photo 3' });
  const width = async () => (await photo.boundingBox())!.width;
  await photo.and(page.locator('.seen')).waitFor();

  const fingers = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    fingers.send('Input.dispatchTouchEvent', { type, touchPoints: places.map((x, id) => ({ x, y: 400, id })) });
  await touch('touchStart', 150, 250);
  await touch('touchMove', 100, 250);
  await touch('touchMove', 50, 250);
  await touch('touchEnd');
  assert.deepEqual(await width(), 780);
  await photo.dblclick();
  assert.deepEqual(await width(), 390);

  await page.getByRole('button', { name: 'Delete' }).dblclick();
  assert.deepEqual(await viewer, { flg: true });
});
