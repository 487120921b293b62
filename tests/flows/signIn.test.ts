import { expect } from 'playwright/test';
import { test } from './app.ts';

test('a member signs in with e-mail address and password', async ({ app }) => {
  await app.open('login', {});
  await app.field('Email').fill(' active-member@wexal.test ');
  await app.field('Password').fill('wexal-sample');
  await app.button('Next').click();
  await expect(app.text('Alex')).toBeVisible();
});

test('a wrong password is told, and the form can be used again', async ({ app }) => {
  await app.open('login', {});
  await app.field('Email').fill('active-member@wexal.test');
  await app.field('Password').fill('wrong');
  await app.button('Next').click();
  await expect(app.text('Wrong email or password.')).toBeVisible();
  await expect(app.button('Next')).toBeEnabled();
});
