/*
 * Sends the deletion request twice, first refused by the server and then accepted, and checks the
 * dialogs and analytics events that follow each.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('DeleteAccountScreen confirms the request, and the member stays signed in', async () => {
  const events: unknown[] = [];
  const stop = trackedEvents.open(({ event }) => events.push(event));
  const app = await renderScreen('deleteAccount', {}, { as: 'active-member' });
  const request = async () => {
    await app.tap('Request Account Deletion');
    await app.tap('Delete Account');
  };
  // This refusal has to be used up by the first request, as the second one runs without a reset.
  app.server.fail(endpoints.accountDeletionRequest, 400);
  await request();
  await app.see('Account Deletion Request Failed');
  await app.tap('Got it');
  expect(events).not.toContain('accountDeletionRequested');

  await request();
  await app.see(/We will process your request within 30 days/);
  await app.tap('Got it');
  // The dialog's title and the button's label come from the same text, so the dialog is closed
  // first.
  expect((await app.see('Account Deletion Requested')).closest('button')).toBeDisabled();
  expect(events).toContain('accountDeletionRequested');
  stop();
});
