import { expect, journey } from './journey';
import { enterAs } from './people';

journey('a name that is taken keeps every other change; a free one goes everywhere', async ({ page }) => {
  await enterAs(page, 'yuki');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-profile').getByText('Audition profile').click();
  await page.locator('app-profile-usr-detail').getByRole('button', { name: 'Basic profile' }).click();
  const editor = page.locator('app-modify-usr');
  const [name, introduction] = [editor.getByLabel('ID', { exact: true }), editor.getByLabel('Brief introduction')];
  const save = editor.getByRole('button', { name: 'Confirm' });
  await introduction.fill('Now with a second dog');
  await name.fill('maya.rivers');
  await save.click();
  await editor.getByText('This ID is taken').waitFor();
  await expect(introduction).toHaveValue('Now with a second dog');

  await name.fill('yuki.and.dogs');
  await save.click();
  await editor.waitFor({ state: 'detached' });
  await page.locator('app-profile-usr-detail').getByRole('button', { name: 'Close' }).click();
  await page.locator('app-profile').getByText('yuki.and.dogs').first().waitFor();
});
