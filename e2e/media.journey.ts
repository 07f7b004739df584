import fs from 'node:fs/promises';
import { journey, type Phone } from './journey';
import { enterAsGuest } from './people';

type Answer = { img_data?: string[]; v_data?: string };

/** Opens a picker page with a file of the device, as an editor does. Answers what comes back to the editor. */
const pickInto = async ({ page }: Phone, route: 'util/img-pick' | 'util/video-pick', file: string, wishes: object) => {
  const type = route === 'util/img-pick' ? 'image/jpeg' : 'video/mp4';
  const data = `data:${type};base64,${await fs.readFile(file, 'base64')}`;
  const answers = await page.evaluateHandle(
    ([route, data, wishes]) => {
      const answers: Answer[] = [];
      const callback = (answer: Answer) => void answers.push(answer);
      void window.phone!.param!.openPage(route, { data, slot: 0, enterflag: 0, trimflg: 1, cropflg: 1, callback, ...wishes });
      return answers;
    },
    [route, data, wishes] as const,
  );
  return async () => {
    await page.waitForURL('**/tab/home');
    const [answer, ...more] = (await answers.jsonValue()) as Answer[];
    if (more.length) throw new Error('The editor was answered more than once');
    return answer;
  };
};

const expectEqual = (found: unknown, expected: unknown) => {
  if (JSON.stringify(found) !== JSON.stringify(expected)) {
    throw new Error(`Expected ${JSON.stringify(expected)}, found ${JSON.stringify(found)}`);
  }
};

journey('a photo is cropped to exactly what its editor needs, black where it ends', async (phone) => {
  const { page } = phone;
  await enterAsGuest(phone);
  for (const [enterflag, width, height] of [[0, 900, 900], [1, 1100, 1100], [2, 1000, 1400]]) {
    const answer = await pickInto(phone, 'util/img-pick', 'src/assets/imgs/tutorial_en_1.jpg', { enterflag });
    const apply = page.getByRole('button', { name: 'Confirm' });
    await apply.and(page.locator(':not(.button-disabled)')).waitFor();
    await page.getByRole('group', { name: 'Edit Photo' }).hover();
    await page.mouse.wheel(0, 300);
    await apply.dblclick();
    const crop = await page.evaluate(async (address) => {
      const picture = await createImageBitmap(await (await fetch(address)).blob());
      const canvas = Object.assign(document.createElement('canvas'), { width: picture.width, height: picture.height });
      const paper = canvas.getContext('2d')!;
      paper.drawImage(picture, 0, 0);
      return [picture.width, picture.height, ...paper.getImageData(0, 0, 1, 1).data];
    }, (await answer()).img_data![0]);
    expectEqual(crop, [width, height, 0, 0, 0, 255]);
  }
});

journey('a video is trimmed and framed, and only then goes to its editor', async (phone) => {
  const { page } = phone;
  await enterAsGuest(phone);
  const answer = await pickInto(phone, 'util/video-pick', 'src/assets/imgs/tutorial_en.mp4', { cropflg: 3 });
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
  expectEqual(clip, [5, true]);
});
