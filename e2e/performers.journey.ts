import type { Page } from '@playwright/test';
import { hold, meanwhile } from './commands';
import { expect, journey } from './journey';
import { enterAs, openLink } from './people';
import { idOf, type Person } from '../service/people/demo/cast';

const haneul = idOf('haneul');

const openPerformer = async (page: Page, name: Person) => {
  await openLink(page, `profileusr,${idOf(name)}`);
  await page.locator('app-profile-usr h1').waitFor();
};

const button = (page: Page, name: string) => page.locator('app-profile-usr').getByRole('button', { name, exact: true });
const forFans = (page: Page) => page.locator('app-author-stories').getByText('Only my fans know');
const tellFans = (page: Page) =>
  meanwhile(page, 'send_post_create', { acctid: haneul, content: 'Only my fans know', hidden: 2, photo: '', hashtag: '', genre: '' });

const becomesFan = (page: Page, name: Person, flag: 'A' | 'D' = 'A') => meanwhile(page, 'send_usr_scrap_usr', idOf(name), haneul, flag);

type View = { who: string; name: Person; offered: string[]; missing: string[]; readsAll: boolean };
const views: View[] = [
  { who: 'its owner', name: 'haneul', offered: ['Audition profile', 'Create Story'], missing: ['Fan', 'Gift', 'See more'], readsAll: true },
  { who: 'a fan', name: 'seoah', offered: ['Un-fan', 'Gift', 'See more'], missing: ['Audition profile', 'ZelvoriaTalk'], readsAll: true },
  { who: 'an agency', name: 'yeoul', offered: ['Scrap', 'Audition profile', 'ZelvoriaTalk'], missing: ['Fan', 'Gift'], readsAll: false },
  { who: 'a host', name: 'voicelab', offered: ['See more'], missing: ['Fan', 'Scrap', 'Gift', 'Audition profile'], readsAll: false },
];
for (const { who, name, offered, missing, readsAll } of views) {
  journey(`${who} finds on a performer’s profile what is for them`, async ({ page }) => {
    await tellFans(page);
    if (who === 'a fan') await becomesFan(page, name);
    await enterAs(page, name);
    await openPerformer(page, 'haneul');
    await page.locator('app-author-stories app-story-list app-story-card').first().waitFor();
    for (const one of offered) await button(page, one).first().waitFor();
    for (const one of missing) await expect(page.locator('app-profile-usr :is(ion-header, app-profile-head)').getByRole('button', { name: one, exact: true })).toHaveCount(0);
    await expect(forFans(page)).toHaveCount(readsAll ? 1 : 0);
  });
}

journey('a story for fans shows the moment that someone becomes one, and goes with it', async ({ page }) => {
  await tellFans(page);
  await becomesFan(page, 'seoah', 'D');
  await enterAs(page, 'seoah');
  await openPerformer(page, 'haneul');
  await page.locator('app-author-stories app-story-list app-story-card').first().waitFor();
  await expect(forFans(page)).toHaveCount(0);

  await button(page, 'Fan').click();
  await forFans(page).waitFor();
  const { asked, release } = await hold(page, 'send_usr_scrap_usr');
  await button(page, 'Un-fan').click();
  await asked;
  await button(page, 'Fan').waitFor();
  release();
  await forFans(page).waitFor({ state: 'detached' });
});

journey('whoever is blocked is gone everywhere', async ({ page }) => {
  await becomesFan(page, 'seoah');
  await enterAs(page, 'seoah');
  // Home shuffles its entries; its faces are always there.
  const atHome = page.locator('app-pages-home').getByRole('button', { name: 'haneul' });
  await atHome.first().waitFor();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'My Star' }).click();
  const star = page.locator('app-star-grid').getByText('haneul');
  await star.click();
  await page.locator('app-profile-usr ion-header').getByRole('button', { name: 'See more' }).click();
  await page.getByRole('button', { name: 'Block' }).click();
  await page.locator('ion-popover').getByRole('button', { name: 'Block' }).click();

  await page.waitForURL('**/tab/profile');
  await expect(star).toHaveCount(0);
  await page.locator('ion-tab-bar').getByRole('tab', { name: 'Story' }).click();
  await page.locator('app-commu app-story-card').first().waitFor();
  await expect(page.locator('app-commu').getByText('haneul')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(atHome).toHaveCount(0);
});
