import type { Page } from 'playwright';

/** As the active member, through the form: a built app knows no other way. */
export async function signIn(page: Page, app: string): Promise<void> {
  await page.goto(`${app}/login-splash/login`);
  await page.getByLabel('Email').fill('active-member@wexal.test');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByLabel('Password', { exact: true }).fill('wexal-sample');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.waitForResponse(/\/users\/.*\/capability/);
  await page.waitForLoadState('networkidle');
}
