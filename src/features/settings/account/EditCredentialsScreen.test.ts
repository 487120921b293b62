/*
 * Enters new passwords and email addresses after a real confirmation of the current password, and
 * checks the order of the local checks, the repeat after a failure and the step to verification.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/** Opens the page through `confirmPassword`, which also loads the rules for new passwords. */
async function openNewCredential(type: ProtectedFieldType) {
  const app = await renderScreen('confirmPassword', { type }, { as: 'active-member' });
  await app.fill('Password', 'wexal-sample');
  await app.tap('Next');
  return app;
}

test('EditCredentialsScreen saves a new password if it follows the rules and is repeated correctly', async () => {
  const app = await openNewCredential('password');
  // The two texts differ as well, but the rules are checked first, so weakness is reported.
  await app.fill('New Password', 'secret');
  await app.fill('Confirm', 'secret1A');
  await app.tap('Save');
  await app.see('Password is too weak');
  // Follows the rules and differs from the repeated text only in its first letter: case counts for
  // passwords.
  await app.fill('New Password', 'Secret1A');
  await app.tap('Save');
  await app.see('Passwords don’t match.');
  await app.fill('New Password', 'secret1A');
  await app.dontSee('Passwords don’t match.');

  // Fails one patch only, so the second tap succeeds with the texts still in the fields.
  app.server.fail(endpoints.user, 500, 1, 'patch');
  await app.tap('Save');
  await app.see('Could not update password');
  await app.tap('Save');
  await app.see('Password updated!');
  expect(app.server.db.members.get('active-member')!.password).toBe('secret1A');
});

test('EditCredentialsScreen requires the verification of a new email address', async () => {
  const app = await openNewCredential('email');
  // Both fields match and pass the local check, so this refusal comes from the save.
  await app.fill('New Email', 'june@wexal.test');
  await app.fill('Confirm', 'june@wexal.test');
  await app.tap('Save');
  await app.see('Could not update email');
  // The capital and the trailing blank are filtered out while typing, so the two entries count as
  // equal.
  await app.fill('New Email', 'Alex@new.test');
  await app.fill('Confirm', 'alex@new.test ');
  await app.tap('Save');
  await app.seePage('emailVerification');
  await app.see('alex@new.test');
});
