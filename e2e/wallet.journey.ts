import type { Page } from '@playwright/test';
import { idOf } from '../service/people/demo/cast';
import { hold, meanwhile } from './commands';
import { expect, journey } from './journey';
import { enterAs, openMenu } from './people';

const openWallet = async (page: Page) => {
  await openMenu(page, 'My Star Pieces(SP)');
  await page.locator('app-sp-box app-entry-row').first().waitFor();
};

journey('gifts are looked for in the whole ledger, and whoever leaves meanwhile isn’t taken along', async ({ page }) => {
  const [haneul, jiho] = [idOf('haneul'), idOf('jiho')];
  for (let gift = 0; gift < 17; gift++) await meanwhile(page, 'send_sponsor', haneul, jiho, 'jiho', 50, `Gift ${gift}`);
  await enterAs(page, 'haneul');
  const rest = await hold(page, 'send_sp_history_list', { page: 15 });
  const gifts = page.getByRole('button', { name: 'Gifted/SP received' });

  await openWallet(page);
  await gifts.click();
  await rest.asked;
  await page.locator('app-sp-box').getByRole('button', { name: 'Close' }).click();
  rest.release();
  await page.waitForURL('**/tab/profile');

  await openWallet(page);
  await gifts.click();
  const list = page.locator('app-gift-list');
  await list.locator('app-entry-row').first().waitFor();
  await expect(page).toHaveURL(/gift-list/);
  // The oldest gift of all.
  await list.locator('ion-content').evaluate(async (content: HTMLIonContentElement) => content.scrollToBottom());
  await expect(list.getByText('-150 SP')).toBeVisible();
  await list.getByRole('tab', { name: 'Received' }).click();
  await expect(list.getByText('+200 SP')).toBeVisible();
});
