import { heard, hold } from './commands';
import { writeIn } from './finger';
import { expect, journey } from './journey';
import { addVideo, closeInvitation, enterAs, openLink, pickFile, rememberSignIn } from './people';

journey('a link that is followed and a name that is taken keep every other change; a free one goes everywhere', async ({ page }) => {
  await enterAs(page, 'yuki');
  const edit = async () => {
    await page.getByRole('tab', { name: 'Profile' }).click();
    await page.locator('app-profile').getByText('Audition profile').click();
    await page.locator('app-profile-usr-detail').getByRole('button', { name: 'Basic profile' }).click();
  };
  await edit();
  const editor = page.locator('app-modify-usr');
  const [name, introduction] = [editor.getByLabel('ID', { exact: true }), editor.getByLabel('Brief introduction')];
  const save = editor.getByRole('button', { name: 'Confirm' });
  await writeIn(introduction, 'Now with a second dog');
  await openLink(page, 'post,1');
  await page.locator('app-pages-post').getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/tab/home');
  await edit();
  await page.getByText('aren’t saved yet').waitFor();
  // One whose page is gone leads home.
  await openLink(page, 'post,99999');
  await page.waitForURL('**/tab/home');
  await edit();
  await expect(introduction).toHaveValue('Now with a second dog');
  await writeIn(name, 'maya.rivers');
  await editor.getByText('Add more tags').scrollIntoViewIfNeeded();
  await save.click();
  await expect(editor.getByText('This ID is taken')).toBeInViewport();
  await expect(introduction).toHaveValue('Now with a second dog');

  await writeIn(name, 'yuki.and.dogs');
  const sent = heard(page);
  await save.click();
  await editor.waitFor({ state: 'detached' });
  expect(sent.slice(0, 2)).toEqual(['send_check_nicknm', 'send_profile_modify_usr_basic']);
  await page.locator('app-profile-usr-detail').getByRole('button', { name: 'Close' }).click();
  await page.locator('app-profile').getByText('yuki.and.dogs').first().waitFor();
});

journey('who may not apply yet tells of their talent, proves their phone, and is approved soon after', async ({ page, received }) => {
  await rememberSignIn(page, 'bruna');
  await page.goto('/?link=audition,1');
  const apply = async () => {
    await page.locator('app-audi-home').getByRole('button', { name: 'Apply' }).click();
    await page.locator('ion-popover').getByRole('button').last().click();
  };
  await apply();

  const editor = page.locator('app-modify-usr2');
  await editor.getByText('Needed: photo').waitFor();
  await writeIn(editor.getByLabel('Phone number'), '11987654321');
  await editor.getByRole('button', { name: 'Request verification code' }).click();
  await writeIn(editor.getByLabel('Please enter a 6-digit'), await received(/^Text message to \+\d+: .* (\d+)$/));
  await editor.getByRole('button', { name: 'Check verification code' }).click();
  await editor.getByRole('button', { name: 'Edit phone number' }).waitFor();

  const facts = {
    'Real name': 'Bruna Lima', Occupation: 'Dancer', 'Residential Area': 'Recife', 'Hobbies / Skills': 'Frevo', Career: 'Two carnivals',
    Languages: 'Portuguese', Height: '168', Weight: '58',
  };
  for (const [name, fact] of Object.entries(facts)) await writeIn(editor.getByLabel(name), fact);

  // A message leads away. Back on a slow line, she closes the page before what she has written can show.
  await openLink(page, 'post,99999');
  await closeInvitation(page);
  await openLink(page, 'audition,1');
  const profile = await hold(page, 'send_profile_extra_usr');
  await apply();
  await profile.asked;
  await editor.getByRole('button', { name: 'Close' }).click();
  await editor.waitFor({ state: 'detached' });
  profile.release();
  await apply();
  await expect(editor.getByLabel('Career')).toHaveValue('Two carnivals');

  await editor.getByLabel('Military Record').click();
  await page.locator('app-choice-popup').getByText('N/A').click();
  await pickFile(page, 'Add photo 1', 'src/assets/imgs/dancer.jpg');
  await page.locator('app-img-pick').getByRole('button', { name: 'Confirm' }).and(page.locator(':not(.button-disabled)')).click();
  await page.locator('app-img-pick').waitFor({ state: 'detached' });
  await addVideo(page);
  await editor.getByRole('button', { name: 'Confirm' }).click();
  await editor.waitFor({ state: 'detached', timeout: 60_000 });
  await expect(async () => {
    await page.locator('app-audi-home').getByRole('button', { name: 'Apply' }).click();
    await page.waitForURL('**/audi/apply', { timeout: 2000 });
  }).toPass();
});
