/*
 * Follows members through the pages around the scan, from consent to the results, with a mock
 * server that can refuse single requests. The tests check mainly that a refused save keeps the
 * member on the page, that a second attempt works, and what the history contains afterwards.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { openBodyScan } from './openBodyScan.ts';

test('openBodyScan opens the scan only after the server has saved both agreements', async () => {
  const app = await renderScreen('help', {}, { as: 'new-member' });
  await app.seePage('help');
  openBodyScan();
  await app.seePage('bodygramConsent');
  await app.see('BETA Agreement');
  await app.tap('I agree to the Body Measurements Agreement.');
  await app.tap('I agree to the Image Agreement.');
  // Refuses only one of the two signatures. That is enough for `signAgreements` to return false,
  // although the other one was accepted.
  app.server.fail(endpoints.userTermsOfService, 400, 1, 'post');
  await app.tap('Continue');
  await app.see('Failed to accept terms of service. Please try again.');
  await app.tap('OK');
  await app.seePage('bodygramConsent');
  // The choices survive the failure, so Continue works again without ticking the boxes a second
  // time.
  await app.tap('Continue');
  const { values } = await app.seePage('bodygramHeightAndWeight');
  expect(values).toEqual({ needToOpenInstructions: true, needToOpenBodygramHome: true });
  // Back leads straight to `help`, because the consent page was replaced and not covered.
  app.back();
  await app.seePage('help');
});

test('BodygramConsentScreen disables its button until both agreements are accepted', async () => {
  const app = await renderScreen('bodygramConsent', {}, { as: 'new-member' });
  await app.tap('I agree to the Image Agreement.');
  expect((await app.see('Continue')).closest('button')).toBeDisabled();
});

test('BodygramHeightAndWeightScreen saves both values, and continues with the instructions', async () => {
  const needs = { needToOpenInstructions: true };
  const app = await renderScreen('bodygramHeightAndWeight', needs, { as: 'new-member' });
  fireEvent.change(await screen.findByLabelText('Height'), { target: { value: 70 } });
  // The height is set but the weight of this new member is still 0, and both must be above zero.
  expect((await app.see('Continue')).closest('button')).toBeDisabled();
  fireEvent.change(await screen.findByLabelText('Weight'), { target: { value: 150 } });
  app.server.fail(endpoints.user, 400, 1, 'patch');
  await app.tap('Continue');
  await app.see('Failed to update user personal info. Please try again.');
  await app.tap('OK');
  await app.tap('Continue');
  await app.seePage('bodygramInstructions');
  await app.tap('Next');
  await app.see('Smartphone position');
  // Back on the second step returns to the first one, which is why Next can be tapped again.
  app.back();
  await app.tap('Next');
  await app.tap('Start scanning');
  await app.seePage('bodygramConsent'); // this member hasn't agreed yet
  // Moving back and forth between the steps must not save the flag twice.
  expect(app.server.requests(endpoints.userSettings, 'post')).toHaveLength(1);
  // Each page on this way replaced the one before it, and the test began without a page beneath.
  // Going back therefore finds nothing to return to.
  app.back();
  await app.seePage('notFound');
});

test('BodygramHomeScreen shows the measurements of earlier scans if the last one has failed', async () => {
  const app = await renderScreen('bodygramHome', {}, { as: 'veteran-member' });
  // The banner about the failed scan and the older measurements must appear together.
  await app.see('Something Went Wrong');
  await app.see('Waist Girth');
  await app.tap('View Instructions');
  await app.tap('Next');
  // Opened from the results, the instructions end with OK instead of "Start scanning", and closing
  // them uncovers `bodygramHome`.
  await app.tap('OK');
  await app.seePage('bodygramHome');
  await app.tap('Scan');
  await app.seePage('bodygramHeightAndWeight');
});
