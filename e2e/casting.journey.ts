import type { Page } from '@playwright/test';
import { idOf, type Person } from '../service/people/demo/cast';
import { heard, loseReply, meanwhile, onCommand } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addPhoto, addVideo, enterAs, rememberSignIn } from './people';
import { openPhone } from './phone';

const [yeoul, haneul] = (['yeoul', 'haneul'] as const).map(idOf);

const openAudition = async (page: Page, name: Person, idx: number) => {
  await rememberSignIn(page, name);
  await page.goto(`/?link=audition,${idx}`);
  const audition = page.locator('app-audi-home');
  await audition.waitFor();
  return audition;
};

journey('an agency posts an audition, a performer applies although an upload fails, and the agency reads it', async ({ page, browser, service }) => {
  await enterAs(page, 'yeoul');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'Audition', exact: true }).click();
  await page.getByRole('button', { name: 'Post a new audition' }).click();
  const editor = page.locator('app-audi-create');
  await addPhoto(page, 'src/assets/imgs/dancer.jpg');
  await writeIn(editor.getByLabel('Audition Title'), 'Dancers for the harbour lights');
  await editor.getByRole('button', { name: 'Dancer' }).click();
  await editor.getByLabel('Recruitment due date').click();
  await page.locator('app-day-popup .calendar-day:not([disabled])').first().click();
  await writeIn(editor.getByLabel('Audition Headline'), 'Six nights, one pier');
  await writeIn(editor.getByLabel('Audition Details'), 'Eight of you.\nRehearsals begin in May.');
  await writeIn(editor.getByLabel('Requirements'), 'Eighteen or older');
  // What is missing stands above the fields: the pale button leads there.
  await editor.getByRole('button', { name: 'Confirm' }).tap({ force: true });
  await expect(editor.getByText('Needed: steps to apply')).toBeInViewport();
  await writeIn(editor.getByLabel('Steps to apply'), 'Your video first, then we meet');
  await editor.getByRole('button', { name: 'Add a video mission' }).click();
  await writeIn(editor.getByLabel('Add video mission'), 'One minute, any style');
  await editor.getByRole('button', { name: 'Add a photo mission' }).click();
  await writeIn(editor.getByLabel('Add photo mission'), 'From head to toe');
  await editor.getByRole('button', { name: 'Confirm' }).dblclick();
  await editor.waitFor({ state: 'detached' });
  const mine = page.locator('app-audition-card', { hasText: 'Dancers for the harbour lights' });
  await expect(mine).toHaveCount(1);
  const [{ idx }] = await meanwhile(page, 'send_audition_active_list', yeoul);

  const performer = await openPhone(browser, service.url);
  const audition = await openAudition(performer, 'haneul', idx);
  await audition.getByRole('button', { name: 'Apply for audition' }).click();
  const application = performer.locator('app-audi-apply');
  const apply = application.getByRole('button', { name: 'Apply for audition' });
  await apply.click();
  await performer.getByText('Video mission required').waitFor();
  await addVideo(performer);
  for (const picture of ['singer', 'actor']) await addPhoto(performer, `src/assets/imgs/${picture}.jpg`);
  await application.getByRole('button', { name: 'Edit' }).click();
  await writeIn(application.getByLabel('Occupation'), 'Lamplighter');

  let uploads = 0;
  await performer.route('**/service/upload/**', (route) => (++uploads === 2 ? route.abort() : route.continue()));
  const sent = heard(performer);
  await apply.click();
  await performer.getByText('The upload processing failed').waitFor();
  expect(sent).not.toContain('send_audition_join');
  await performer.locator('ion-popover').getByText('Confirm').click();
  await apply.click();
  await performer.getByText('Audition application complete').waitFor();
  await audition.getByRole('button', { name: 'Cancel application' }).waitFor();
  expect(uploads).toBe(4);
  await performer.context().close();

  await mine.click();
  await page.getByRole('button', { name: 'Current applicants' }).click();
  const applicants = page.locator('app-audi-applylist');
  await writeIn(applicants.getByPlaceholder('Search Applicants'), 'MOVES');
  await applicants.getByText('haneul.moves').click();
  const read = page.locator('app-audi-applylist-detail');
  await read.getByText('Lamplighter').waitFor();
  await read.locator('app-slider').scrollIntoViewIfNeeded();
  await expect(read.locator('app-slider img')).toHaveCount(2);
  await expect.poll(() => read.locator('video').evaluate((video: HTMLVideoElement) => video.duration)).toBeGreaterThan(9);
});

journey('whoever changes an application whose reply got lost hears that the agency has the first one', async ({ page }) => {
  const idx = 5;
  const audition = await openAudition(page, 'haneul', idx);
  await audition.getByRole('button', { name: 'Apply for audition' }).click();
  const application = page.locator('app-audi-apply');
  const apply = application.getByRole('button', { name: 'Apply for audition' });
  await addPhoto(page);
  const found = await loseReply(page, 'send_audition_join');
  for (const [umbrella, answer] of [['yellow', 'temporarily unstable'], ['green', 'has your application already']]) {
    await writeIn(application.getByLabel('Self-intro Mission'), `My grandmother, under her ${umbrella} umbrella`);
    await apply.click();
    await page.getByText(answer).waitFor();
  }
  await found();
  await audition.getByRole('button', { name: 'Cancel application' }).waitFor();
  const read = await meanwhile(page, 'send_audition_member_info', idx, idOf('sonakbi'), haneul);
  expect(read.mission3).toContain('yellow');
});

journey('a changed audition keeps the posters that nobody touched', async ({ page }) => {
  const audition = await openAudition(page, 'yeoul', 1);
  await audition.getByRole('banner').getByRole('button', { name: 'See more' }).click();
  await page.getByText('Edit', { exact: true }).click();
  const editor = page.locator('app-audi-modify');
  const save = editor.getByRole('button', { name: 'Confirm' });
  await expect(save).toBeDisabled();
  await addPhoto(page, 'src/assets/imgs/singer.jpg');
  await writeIn(editor.getByLabel('Audition Headline'), 'Two places are left');
  let changes: Record<string, unknown> = {};
  await onCommand(page, 'send_audition_modify', (route, data) => ((changes = data), route.fallback()));
  await save.click();
  await editor.waitFor({ state: 'detached' });
  expect(Object.keys(changes).sort()).toEqual(['acctid', 'comment', 'idx', 'photo']);
  expect(changes.photo).toMatch(/^poster-1\.jpg,\w+\.jpg$/);
  await expect(audition.locator('.posters app-picture')).toHaveCount(2);
});
