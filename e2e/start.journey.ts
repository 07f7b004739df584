import { journey } from './journey';

journey('a guest is greeted through the whole chain', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Welcome, guest').waitFor();
});
