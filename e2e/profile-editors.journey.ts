import type { Page } from '@playwright/test';
import type { DatahelperProvider } from '@app/core/session/datahelper';
import type { ParamProvider } from '@app/core/param/param';
import { expect, journey } from './journey';
import { enterAs } from './people';

/** The own profile in its editor, as the own page opens it. */
const openEditor = (page: Page, route: 'modify/usr' | 'modify/usr2') =>
  page.evaluate(async (route) => {
    const param = (await window.phone!.app!('param')) as ParamProvider;
    const { getUsrData } = (await window.phone!.app!('datahelper')) as DatahelperProvider;
    await param.openPage(route, { data: getUsrData(), prev: 'profile-usr-detail', flg: 3 });
  }, route);

journey('a name that is taken keeps every other change; a free one goes everywhere', async ({ page }) => {
  await enterAs(page, 'yuki');
  await openEditor(page, 'modify/usr');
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
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.locator('app-profile').getByText('yuki.and.dogs').first().waitFor();
});
