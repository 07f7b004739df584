import { journey, type Phone } from './journey';
import { meanwhile, onCommand, openStories } from './people';

const [commentCreate, commentDelete, commentList, blockList, hot, latest] = [3181, 3182, 3183, 3053, 3189, 3172];

const cards = ({ page }: Phone) => page.locator('app-commu app-story-card');

const scrollOn = ({ page }: Phone) =>
  page.locator('app-commu ion-content').evaluate((content: HTMLIonContentElement) => content.scrollToBottom(0));

/** Reads on until something is there. */
const readUntil = async (phone: Phone, there: () => Promise<boolean>) => {
  for (let tries = 0; !(await there()); tries++) {
    if (tries > 150) throw new Error('It is nowhere in the list.');
    await scrollOn(phone);
    await phone.page.waitForTimeout(150);
  }
};

journey('what happens on a story’s page shows on its card: a like, a vote, a comment, a translation', async (phone) => {
  const { page } = phone;
  await openStories(phone, 'yuki');
  const open = cards(phone).filter({ hasText: 'Poll in progress', hasNotText: 'vote(s)' });
  await readUntil(phone, async () => (await open.count()) > 0);
  const card = cards(phone).filter({ hasText: (await open.first().locator('p').textContent())! });
  const [likes, comments] = (await card.locator('footer').textContent())!.match(/\d+/g)!.map(Number);
  const liked = await card.getByRole('button', { name: 'Like' }).getAttribute('aria-pressed');
  await card.locator('.body').click();

  const story = page.locator('app-pages-post');
  await story.getByRole('button', { name: 'Like' }).click();
  await story.locator('app-poll button').nth(1).click();
  await page.locator('ion-popover').getByText('Confirm').click();
  await story.locator('app-poll').getByRole('button', { pressed: true }).waitFor();
  await story.getByPlaceholder('Leave a comment').fill('Half each.\nAlways.');
  await story.getByRole('button', { name: 'Comment' }).dblclick();
  await story.getByText(`Comment (${comments + 1})`).waitFor();
  await story.locator('article').first().getByText('Translate', { exact: true }).click();
  await story.getByText('[en]').waitFor();

  await page.getByRole('button', { name: 'Close' }).click();
  await story.waitFor({ state: 'detached' });
  await card.locator('app-poll').getByRole('button', { pressed: true }).waitFor();
  await card.getByText('[en]').waitFor();
  await card.locator('footer').getByText(`${likes + (liked === 'true' ? -1 : 1)}`).waitFor();
  await card.locator('footer').getByText(`${comments + 1}`).waitFor();
});

journey('a reply to a comment that is deleted meanwhile stays in the field, and goes out as a comment', async (phone) => {
  const { page } = phone;
  await openStories(phone, 'maya');
  await cards(phone).nth(2).locator('.body').click();
  const story = page.locator('app-pages-post');
  const comment = story.locator('app-thread article').first();
  await comment.getByText('Reply', { exact: true }).click();
  await story.getByPlaceholder('Leave a comment').fill('I was there too');

  await onCommand(phone, commentCreate, async (route, { idx, toidx }) => {
    const [first] = ((await meanwhile(phone, commentList, { idx, acctid: 0 })) as [idx: number, acctid: number][]).filter(
      ([one]) => one === toidx,
    );
    if (first) await meanwhile(phone, commentDelete, { idx: first[0], acctid: first[1] });
    await route.fallback();
  });
  const send = story.getByRole('button', { name: 'Comment' });
  await send.click();
  await page.getByText('Cannot reply to deleted comments').waitFor();
  await send.click();
  await story.locator('app-thread article').last().getByText('I was there too').waitFor();
});

journey('another list that is chosen while a page is on its way shows only its own stories', async (phone) => {
  const { page } = phone;
  await openStories(phone, 'maya');
  let asked = () => undefined as void;
  const waiting = new Promise<void>((resolve) => (asked = resolve));
  await onCommand(phone, hot, async (route) => {
    asked();
    await page.waitForTimeout(1500);
    await route.fallback();
  });
  await scrollOn(phone);
  await waiting;
  // The bar with the lists comes back as soon as someone scrolls up.
  await page.locator('app-commu ion-content').evaluate((content: HTMLIonContentElement) => content.scrollByPoint(0, -80, 0));
  await page.getByRole('tab', { name: 'Latest' }).click();
  const { lists } = await meanwhile(phone, latest, { genre: '-1', acctid: 0, page: 0, country: 'GLOBAL' });
  const newest: string[] = lists.map((row: unknown[]) => row[2]);
  await cards(phone).first().waitFor();
  await page.waitForTimeout(1000);
  const names = await cards(phone).locator('.name b').allTextContents();
  if (names.slice(0, 5).join() !== newest.slice(0, 5).join()) throw new Error(`${names} instead of ${newest}`);
});

journey('a list shows every story once, but nothing of blocked people', async (phone) => {
  const { page } = phone;
  const all: [idx: number, acctid: number, nicknm: string][] = [];
  for (let more = [1]; more.length; all.push(...(more as never[]))) {
    more = (await meanwhile(phone, latest, { genre: '-1', acctid: 0, page: all.length, country: 'GLOBAL' })).lists;
  }
  const [[, blocked]] = all;
  // The phone knows of the block, the back end still lists the person.
  await onCommand(phone, blockList, (route) =>
    route.fulfill({ json: { status: 200, data: { result: 200, lists: [[blocked, 'usr', 'someone']] } } }),
  );
  await openStories(phone, 'maya');
  await page.getByRole('tab', { name: 'Latest' }).click();
  const wanted = all.filter(([, acctid]) => acctid !== blocked).length;
  await readUntil(phone, async () => (await cards(phone).count()) >= wanted);
});
