/*
 * Tests the sign-up terms screen and the signing of the coach terms against a test server,
 * checking both the resulting state and what the server recorded.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { now } from '#models/kernel/dateTime.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { signUpForm } from '../signUp/signUpForm.ts';
import { signCoachTerms } from './signTerms.ts';

test('TermsOfServiceScreen can retry a failed load, and accepts the terms', async () => {
  const app = await renderScreen(
    'termsOfService',
    {},
    {
      // Makes device authentication fail, so that the screen offers a retry.
      prepare: (server) => server.fail(endpoints.deviceAuthenticate, 404),
    },
  );
  await app.tap('Try Again');
  await app.see('Account Terms');
  await app.tap('ACCEPT');
  expect(signUpForm.read().agreedToTOS).toBe(true);
});

// An empty list means that signing must fail and leave nothing on the server.
test.each([
  { lastName: 'Sample', signed: ['chatbot-ruvi'] },
  { lastName: '', signed: [] },
])('signCoachTerms requires a full name: $lastName', async ({ lastName, signed }) => {
  const { server } = await renderScreen('legal', {}, { as: 'active-member' });
  const member = server.db.members.get('active-member')!;
  member.signedTerms = [];
  member.userInfo = { ...member.userInfo, lastName };
  // signCoachTerms reads the member from the store, so the changed last name has to be fetched
  // first.
  await apiRequest(endpoints.userInfo);
  // Turns a rejection into a status, so both cases share the same checks.
  const [{ status }] = await Promise.allSettled([signCoachTerms(now())]);
  expect(status).toBe(signed.length > 0 ? 'fulfilled' : 'rejected');
  expect(member.signedTerms.map(({ termsType }) => termsType)).toEqual(signed);
});
