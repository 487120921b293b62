/*
 * Checks the consent page against a mock server, from the camera page that leads to it up to the
 * signed terms in the server's database. The members differ in what they have signed: the new
 * member has to agree, while the active member is passed on at once. Failing, wrong and hanging
 * replies then show that the page closes or lets the member try again.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/**
 * These labels come from the documents that the server sends, so they must match its texts
 * exactly.
 */
const first = 'I agree that my phone films me while I train.';
const second = 'I agree that the videos are used to judge my form.';

test('cvCamera opens the consent page until the member has accepted both documents', async () => {
  const app = await renderScreen('cvCamera', {}, { as: 'new-member' });
  await app.see(/after ninety days\.\s+You can delete/);
  await app.seePage('cvConsentPane');
  await app.tap(first);
  // One tick out of two isn't enough to continue.
  expect((await app.see('Continue')).closest('button')).toBeDisabled();
  await app.tap(second);
  app.server.fail(endpoints.userTermsOfService, 400, 9);
  await app.tap('Continue');
  await app.see('Failed to accept to the terms and conditions');
  app.server.reset();
  // The ticks survive the failed attempt, so a second tap is enough and no box is ticked again.
  await app.tap('Continue');
  await app.seePage('computerVision');
  const { signedTerms } = app.server.db.members.get('new-member')!;
  // Both documents must be signed, in whatever order the server stored them.
  expect(signedTerms.map(({ termsType }) => termsType)).toEqual(
    expect.arrayContaining(['wexal-lumero-1', 'wexal-lumero-2']),
  );
});

test('CvConsentPaneScreen continues immediately if the member has agreed on another phone', async () => {
  const app = await renderScreen('cvConsentPane', {}, { as: 'active-member' });
  expect((await app.seePage('computerVision')).name).toBe('computerVision');
});

test('CvConsentPaneScreen reports cvCancel if the member leaves without agreeing', async () => {
  let refusals = 0;
  // Counts just the cvCancel events, because the increment runs after the comparison has
  // succeeded.
  trackedEvents.open(({ event }) => event === 'cvCancel' && refusals++);
  const app = await renderScreen('cvConsentPane', {}, { as: 'new-member' });
  await app.see(first);
  expect(refusals).toBe(0);
  app.back();
  await expect.poll(() => refusals).toBe(1);
});

// Both replies make the same loading task fail, so they lead to the same message and the same
// closed page.
test.each([
  [
    'the documents fail to load',
    (server: MockServer) => server.fail(endpoints.termsOfService, 500, 9),
  ],
  [
    'a Wi-Fi login page responds',
    (server: MockServer) => server.reply(endpoints.userTermsOfService, { body: 'Sign in' }, 9),
  ],
])('CvConsentPaneScreen closes with a message if %s', async (_what, prepare) => {
  const app = await renderScreen('cvConsentPane', {}, { as: 'new-member', prepare });
  await app.see('Failed to obtain the terms and conditions');
  expect((await app.seePage('notFound')).name).toBe('notFound');
});

test('CvConsentPaneScreen can be closed while the documents are loading', async () => {
  const app = await renderScreen(
    'cvConsentPane',
    {},
    { as: 'new-member', prepare: (server) => server.hang(endpoints.termsOfService) },
  );
  await app.dontSee('Back');
  app.back();
  expect((await app.seePage('notFound')).name).toBe('notFound');
});
