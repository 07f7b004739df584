import type { Phone } from './journey';

/** A new person looks around without an account. */
export const enterAsGuest = async ({ page }: Phone) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  await page.waitForURL('**/tab/home');
};

/** The phone remembers someone of the demo community who signed in by e-mail, such as "yeoul" (an agency). */
export const rememberSignIn = async ({ page, url }: Phone, name: string) => {
  const answer = await page.request.post(`${url}/service/hosted/auth/sign-in`, {
    data: { email: `${name}@example.com`, password: 'zelvoria' },
  });
  const signedIn = await answer.text();
  await page.addInitScript((kept) => {
    if (!sessionStorage.getItem('remembered')) localStorage.setItem('hosted.signed-in', kept);
    sessionStorage.setItem('remembered', 'yes');
  }, signedIn);
};
