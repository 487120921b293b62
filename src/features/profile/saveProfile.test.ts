/*
 * Checks how `saveProfile` settles when the response to its patch is lost and the profile has to
 * show whether the change arrived.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { saveProfile } from './saveProfile.ts';

test.each([
  ['succeeds if the profile contains the change', { location: 'Oslo' }, true],
  // The profile never contains a password, so it may be missing on the server.
  ['fails if the change includes a password', { location: 'Oslo', password: 'Better 12' }, false],
])('saveProfile after a lost response %s', async (_result, patch, isSaved) => {
  const app = await renderScreen('accountSettings', {}, { as: 'new-member' });
  app.server.lose(endpoints.user, 'patch');
  // Turns success and failure into a boolean, so that one test body covers both outcomes.
  const saved = saveProfile('new-member', patch).then(
    () => true,
    () => false,
  );
  expect(await saved).toBe(isSaved);
});
