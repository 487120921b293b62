import { endpoints } from '#api/endpoints.ts';
import { allAnnouncementsSeen } from '../../mock-server/data/members/newMember.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';
import type { AppOnPhone } from './app.ts';
import { expect, seePage, signIn, test } from './app.ts';

const email = 'nora@home.test';
const password = 'Secret 123';

const proceed = (app: AppOnPhone) => app.button('Continue').click();

/** Taps twice, like an impatient member. */
const proceedTwice = (app: AppOnPhone) => app.button('Continue').dblclick();

async function choose(app: AppOnPhone, ...answers: readonly string[]): Promise<void> {
  for (const answer of answers) {
    await app.text(answer).click();
    await proceed(app);
  }
}

async function giveBirthday(app: AppOnPhone, birthday: string): Promise<void> {
  await app.field('Date of Birth').fill(birthday);
  for (const consent of ['e2e:agreed-to-tos', 'e2e:accept-privacy-policy'])
    await app.page.getByTestId(consent).check();
  await proceed(app);
}

const accounts = ({ db }: MockServer) =>
  [...db.members.values()].filter(({ userInfo }) => userInfo.email === email);

async function answerQuestions(app: AppOnPhone): Promise<void> {
  await choose(app, 'Female');
  await seePage(app.page, 'signUpSetHeightAndWeight');
  await proceed(app);
  await choose(app, 'Get Stronger', 'Build Muscle', 'Move Better');
  await app.button('Confirm').click();
  await choose(app, 'Beginner');
  await seePage(app.page, 'signUpSetWorkoutPlan');
  await proceed(app);
  await choose(app, '30-45 Min', 'Ready to Get Started');
}

async function followLinkInEmail(app: AppOnPhone, mockServer: MockServer): Promise<void> {
  await app.button("Let's get moving").click();
  await seePage(app.page, 'emailVerification');
  const account = accounts(mockServer)[0]!;
  account.settings = allAnnouncementsSeen; // otherwise announcements would cover the home tab
  await app.page.request.get(`/cloud/outside/verify/${account.userInfo.id}`);
  await seePage(app.page, 'app');
}

test('a new member signs up, sees the home tab, and can sign in again after a log-out', async ({
  app,
  mockServer,
}) => {
  await app.open('loginSplash', {});
  await app.button('Sign Up').click();
  await app.field('Email').fill(email);
  await proceed(app);
  await app.field('Password').fill(password);
  await proceed(app);
  await giveBirthday(app, '1990-04-05');
  await app.field('First').fill('Nora');
  await app.field('Last').fill('Home');
  await proceed(app);
  await app.field('Location').fill('Oslo');
  await proceed(app);
  await answerQuestions(app);
  await followLinkInEmail(app, mockServer);
  await expect(app.text('Welcome, Nora')).toBeVisible();

  await app.button('Settings').click();
  await app.button('Log Out').click();
  await app.button('Log In').click();
  await signIn(app, { email, password });
  await expect(app.text('Welcome, Nora')).toBeVisible();
});

test('a sign-up with errors, double taps and reloads creates a single account', async ({
  app,
  mockServer,
}) => {
  const { page } = app;
  await app.open('signUpEmail', {});
  await app.field('Email').fill('active-member@wexal.test');
  await proceed(app);
  await expect(app.text(/already registered/)).toBeVisible();
  await app.field('Email').fill(email);
  await proceedTwice(app);
  await app.field('Password').fill('secret');
  await proceed(app);
  await expect(app.text('Password is too weak')).toBeVisible();

  await page.reload(); // the sign-up starts again
  await seePage(page, 'signUpEmail');
  await app.field('Email').fill(email);
  await proceed(app);
  await app.field('Password').fill(password);
  await proceedTwice(app);
  await giveBirthday(app, `${new Date().getFullYear() - 14}-01-01`);
  await expect(app.text(/15 years or older/)).toBeVisible();
  await giveBirthday(app, '1990-04-05');

  await app.field('First').fill('Nora');
  await app.field('Last').fill('Home');
  await app.field('Username').fill('AlexS160');
  await proceed(app);
  await expect(app.text('Username is already taken')).toBeVisible();
  await page.context().setOffline(true);
  await app.field('Username').fill('norahome');
  await proceed(app);
  await app.button('OK').click();
  await page.context().setOffline(false);
  mockServer.fail(endpoints.userTermsOfService, 400);
  await proceedTwice(app);
  await app.button('OK').click();
  await page.reload(); // the account exists, but without consent
  await expect(app.field('Username')).toHaveValue('norahome');
  await proceedTwice(app);

  await seePage(page, 'signUpSetLocation');
  await proceedTwice(app);
  await seePage(page, 'signUpSetGender');
  await expect(app.text('Female')).toBeVisible(); // waits for the code of the page
  await page.context().setOffline(true);
  await choose(app, 'Female');
  await app.button('OK').click();
  await page.context().setOffline(false);
  await page.reload(); // from now on, the answers are saved
  await answerQuestions(app);
  await seePage(page, 'signUpWelcome');
  await page.goBack();
  await seePage(page, 'signUpSetWexalStatus');
  await expect(page.getByLabel('Ready to Get Started')).toBeChecked();
  await proceed(app);
  await followLinkInEmail(app, mockServer);
  expect(accounts(mockServer)).toHaveLength(1);
});
