import fs from 'node:fs';
import { journey } from './journey';
import { enterAsGuest } from './people';

const texts = (code: string): Record<string, string> =>
  JSON.parse(fs.readFileSync(`src/assets/i18n/${code}.json`, 'utf8'));

for (const language of ['ko-KR', 'en-US', 'ja-JP', 'zh-TW', 'es-ES', 'pt-BR']) {
  const { Skip, Login_Guest, Home_Tab } = texts(language === 'pt-BR' ? 'en' : language.slice(0, 2));

  journey(
    `a first start on a phone in ${language} leads through the walkthrough to home`,
    async ({ page }) => {
      await page.goto('/');
      await page.getByRole('button', { name: Skip }).click();
      await page.getByText(Login_Guest).click();
      await page.waitForURL('**/tab/home');
      await page.getByLabel(Home_Tab).waitFor();
    },
    language,
  );
}

journey('a guest comes back to home', async (phone) => {
  await enterAsGuest(phone);
  await phone.page.goto('/');
  await phone.page.waitForURL('**/tab/home');
});
