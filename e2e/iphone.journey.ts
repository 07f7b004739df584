import type { Openers } from '@app/common/openers/openers';
import type { ParamProvider } from '@app/core/param/param';
import type { OneStory } from '@app/core/param/records/community';
import type { Page } from '@playwright/test';
import { By, until, type WebDriver, type WebElementPromise } from 'selenium-webdriver';
import sharp from 'sharp';
import type {} from '../src/environments/played-phone';
import type { Person } from '../service/people/demo/cast';
import { filmOf, meanwhile } from './commands';
import { expect } from './journey';
import { signIn } from './people';
import { pairOf } from './talks';
import { hasWebKit, onIphone } from './webkit';

onIphone.skip(!hasWebKit, 'WebKit can not be installed here');
onIphone.slow(true, 'WebKit draws without a graphics card here');

type See = (what: string) => WebElementPromise;

/** A guest arrives at home. */
const enter = async (iphone: WebDriver, see: See) => {
  await tap(iphone, see('Skip'));
  await tap(iphone, see('Browse Zelvoria'));
  await arrive(iphone, see);
};

const arrive = async (iphone: WebDriver, see: See) => {
  await iphone.wait(until.urlContains('/tab/home'), 30_000);
  await tap(iphone, see('Do not open for a day'));
  await see('Most picked right now');
};

/** Nothing can be clicked while it moves in. */
const tap = async (iphone: WebDriver, button: WebElementPromise) => {
  await iphone.wait(() => button.click().then(() => true, () => false), 30_000);
};

/** Someone of the demo community comes back to the app. */
const comeBack = async (iphone: WebDriver, see: See, request: Page['request'], name: Person = 'maya') => {
  const kept = JSON.stringify(await signIn({ request }, name));
  await iphone.executeScript((kept: string) => localStorage.setItem('hosted.signed-in', kept), kept);
  await iphone.navigate().refresh();
  await arrive(iphone, see);
};

/** A tap on a field, and its keyboard. `sendKeys` of the field itself would focus it by script. */
const writeIn = async (iphone: WebDriver, field: WebElementPromise, words: string) => {
  await tap(iphone, field);
  await iphone.actions().sendKeys(words).perform();
};

/** The phone's library hands over this file whenever it is asked. */
const fillLibrary = (iphone: WebDriver, address: string) =>
  iphone.executeScript(async (address: string) => {
    const file = await (await fetch(address)).blob();
    HTMLInputElement.prototype.showPicker = function () {
      const chosen = new DataTransfer();
      chosen.items.add(new File([file], address, { type: file.type }));
      this.files = chosen.files;
      this.dispatchEvent(new Event('change'));
    };
  }, address);

const openStoryEditor = (iphone: WebDriver) =>
  iphone.executeScript(async () => {
    const param = (await window.phone!.app!('param')) as ParamProvider;
    void param.openPage('post/create', { ...param.commu_create, prev: 'tab/commu' });
  });

onIphone("in the iPhone's engine a guest finds home", ({ iphone, see }) => enter(iphone, see));

onIphone("in the iPhone's engine a finger leads on by one entry", async ({ iphone, see }) => {
  await enter(iphone, see);
  // A photo would open if the finger's end counted as a tap. Over a card at the edge comes an arrow for the mouse of this driver.
  const photo = await iphone.wait(until.elementLocated(By.css('app-entry-cards .cards button:not(:has(.play))')), 30_000);
  await iphone.executeScript((photo: HTMLElement) => photo.click(), photo);
  const slide = 'css:app-slide:not([inert])';
  await see(`${slide} > img`);
  await iphone.sleep(1000);
  const place = async () => parseInt((await (await see(slide)).getAttribute('style'))!.split('(')[1]);
  const first = await place();
  for (const way of [100, 200]) {
    await iphone.actions().move({ x: 200, y: 500 }).press().move({ x: 200, y: 250 }).release().perform();
    await expect.poll(place).toBe(first + way);
  }
});

onIphone("in the iPhone's engine a film that may not play by itself shows its first picture, and plays after a tap", async ({ iphone, see, request }) => {
  await enter(iphone, see);
  // A tap lets films play for five seconds.
  const link = `zelvoria://clgpost,${await filmOf({ request }, 'yerin')}`;
  await iphone.executeScript((link: string) => void setTimeout(() => window.phone!.open(link), 6000), link);
  const film = await see('css:app-slide:not([inert]) video.shown');
  await see('css:app-slide:not([inert]) .touch img');
  await tap(iphone, see('css:app-slide:not([inert]) .touch'));
  await expect.poll(async () => Number(await film.getProperty('currentTime'))).toBeGreaterThan(0.3);
});

onIphone("in the iPhone's engine a clip is cropped, not squeezed", async ({ iphone, see }) => {
  await enter(iphone, see);
  const film = 'assets/imgs/review_guide_after.mp4';
  await iphone.executeScript(async (data: string) => {
    const param = (await window.phone!.app!('param')) as ParamProvider;
    void param.openPage('util/video-pick', { data, trimflg: 1, cropflg: 3, callback: () => undefined });
  }, film);
  await see('6.8 seconds');
  await tap(iphone, see('css:app-clip-editor ion-button'));
  const clip = await (await see('css:app-video-pick video[controls]')).getProperty('src');

  /** How far the colours of the clip are from those in the middle of the film, of 255. */
  const difference = await iphone.executeAsyncScript<number>(
    async (clip: string, film: string, done: (difference: number) => void) => {
      const colours = async (src: string, above: number) => {
        const video = Object.assign(document.createElement('video'), { src, muted: true, preload: 'auto' });
        const paper = document.createElement('canvas').getContext('2d')!;
        // The first picture comes a moment after its data.
        while (!paper.getImageData(0, 0, 1, 1).data[3]) {
          await new Promise((resolve) => setTimeout(resolve, 100));
          paper.drawImage(video, 0, above, video.videoWidth, video.videoHeight - 2 * above, 0, 0, 32, 32);
        }
        return [...paper.getImageData(0, 0, 32, 32).data];
      };
      const [made, wanted] = [await colours(clip, 0), await colours(film, (768 - 432) / 2)];
      done(made.reduce((sum, colour, k) => sum + Math.abs(colour - wanted[k]), 0) / made.length);
    },
    clip,
    film,
  );
  expect(difference).toBeLessThan(10);
});

onIphone("in the iPhone's engine a video that was picked shows on its card", async ({ iphone, see, request }) => {
  await comeBack(iphone, see, request);
  await fillLibrary(iphone, 'assets/imgs/tutorial_en.mp4');
  await openStoryEditor(iphone);
  await tap(iphone, see('Add video'));
  await tap(iphone, see('css:app-clip-editor ion-button'));
  await see('css:app-video-pick video[controls]');
  await tap(iphone, see('css:app-video-pick [slot=end] ion-button'));
  const card = await see('css:app-media-field video');
  /** One colour has none. */
  const variety = async () => (await sharp(Buffer.from(await card.takeScreenshot(), 'base64')).stats()).entropy;
  await expect.poll(variety).toBeGreaterThan(4);
});

onIphone("in the iPhone's engine a story is written with a photo", async ({ iphone, see, request }) => {
  await comeBack(iphone, see, request);
  await fillLibrary(iphone, 'assets/imgs/tutorial_en_1.jpg');
  await tap(iphone, see('css:ion-tab-button:nth-of-type(2)'));
  await see('css:app-commu app-story-card');
  await openStoryEditor(iphone);
  await writeIn(iphone, see('css:app-post-create textarea'), '내일은 무대예요');
  await tap(iphone, see('css:app-tag-chips button'));
  await tap(iphone, see('Add photo'));
  await tap(iphone, see('css:app-img-pick [slot=end] ion-button:not(.button-disabled)'));
  await see('css:app-media-field img');
  await tap(iphone, see('css:app-editor [slot=end] ion-button'));
  const story = "//app-commu//app-story-card[contains(., '내일은 무대예요')]//img[contains(@src, '/post/')]";
  await iphone.wait(until.elementLocated(By.xpath(story)), 30_000);
});

onIphone("in the iPhone's engine a message is written with taps and keys; a photo after it arrives, though the app ended right then", async ({
  iphone, see, request,
}) => {
  await comeBack(iphone, see, request, 'seoah');
  const id = pairOf('seoah', 'yeoul');
  const open = () => iphone.executeScript((id: string) => window.phone!.tap({ type: 'chat', id, param: '0' }), id);
  await open();
  await writeIn(iphone, see('css:app-writer textarea'), '내일 몇 시에 볼까요?');
  await tap(iphone, see('css:app-writer form .send'));
  await see('내일 몇 시에 볼까요?');
  await fillLibrary(iphone, 'assets/imgs/tutorial_en_1.jpg');
  await tap(iphone, see('css:app-writer .add'));
  await tap(iphone, see('css:ion-action-sheet button'));
  await tap(iphone, see('css:app-writer .photo .send'));
  await see('css:app-message.mine.newest .photo');
  await iphone.navigate().refresh();
  await iphone.wait(until.urlContains('/tab/home'), 30_000);
  await open();
  await see('css:app-message.mine.newest .photo img[src*="/chats/"]');
});

onIphone("in the iPhone's engine a lesson is ordered and paid", async ({ iphone, see, request }) => {
  await comeBack(iphone, see, request);
  const { lists } = await meanwhile({ request }, 'send_cashshop_list', 0);
  const { idx } = lists.find((item) => item.title_en === 'One-to-one lesson for your audition song (online, 50 minutes)')!;
  await iphone.executeScript((idx: number) => window.phone!.open(`zelvoria://cashshop,${idx}`), idx);
  await tap(iphone, see('css:app-shop-home [role=radio]'));
  await tap(iphone, see('결제하기'));
  await see('css:app-store-bar .row');
  await tap(iphone, see('결제하기'));
  // An empty field hides under its label.
  await writeIn(iphone, see('css:label:has([autocomplete=name])'), 'MayaCole');
  await writeIn(iphone, see('css:label:has([autocomplete=tel-national])'), '01012345678');
  await iphone.executeScript(() => document.querySelector<HTMLIonContentElement>('app-shop-payment ion-content')!.scrollToBottom(0));
  await tap(iphone, see('신용카드'));
  await tap(iphone, see('css:app-shop-payment ion-button[size=large]'));
  await iphone.switchTo().frame(see('css:dialog iframe'));
  await tap(iphone, see('Pay'));
  await iphone.switchTo().defaultContent();
  await see('상품 결제 완료');
});

onIphone("in the iPhone's engine a link is copied where nothing shares it", async ({ iphone, see }) => {
  await enter(iphone, see);
  await tap(iphone, see('css:app-entry-cards button'));
  await tap(iphone, see('css:app-viewer-header .who [aria-label=Share]'));
  await see('css:ion-toast');
  await expect.poll(() => iphone.executeScript(() => document.querySelector('ion-toast')?.message)).toBe('Content copied.');
});

onIphone("in the iPhone's engine a comment's field grows with its words", async ({ iphone, see, request }) => {
  await comeBack(iphone, see, request);
  await iphone.executeScript(() => window.phone!.open('zelvoria://post,5'));
  const field = await see('css:app-thread-field textarea');
  const { height } = await field.getRect();
  await field.sendKeys('A few words more than fit. '.repeat(5));
  await expect.poll(async () => (await field.getRect()).height).toBeGreaterThan(height + 30);
});

onIphone("in the iPhone's engine everybody shows who likes a story", async ({ iphone, see }) => {
  await enter(iphone, see);
  await iphone.executeScript(async () => {
    const [param, openers] = [(await window.phone!.app!('param')) as ParamProvider, (await window.phone!.app!('openers')) as Openers];
    const { data } = (await openers.find('story', 1, 'tab/home'))!.record as OneStory;
    void param.openPage('post/like', { postdata: data, prev_page: 'post' });
  });
  await see('css:app-likers app-person-row:nth-of-type(8)');
});

onIphone("in the iPhone's engine stories stay in sight when one above them grows while they scroll", async ({ iphone, see }) => {
  await enter(iphone, see);
  await tap(iphone, see('css:ion-tab-button:nth-of-type(2)'));
  const standing = () => iphone.executeScript<number>(() => document.querySelectorAll('app-commu app-story-card').length);
  await expect.poll(standing).toBeGreaterThan(1);
  const moved = await iphone.executeScript(async () => {
    const place = (card: Element) =>
      new Promise<number>((seen) =>
        new IntersectionObserver(([{ boundingClientRect }], observer) => {
          observer.disconnect();
          seen(boundingClientRect.top);
        }).observe(card),
      );
    const [above, read] = document.querySelectorAll<HTMLElement>('app-commu app-story-card');
    const scroller = await read.closest<HTMLIonContentElement>('ion-content')!.getScrollElement();
    read.scrollIntoView();
    scroller.scrollTop += 100;
    const before = await place(read);
    above.style.paddingBottom = '200px';
    scroller.scrollTop += 20;
    return (await place(read)) - before;
  });
  expect(moved).toBe(-20);
});
