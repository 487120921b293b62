import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { TermsOfService, TermsOfServiceRecord } from '#models/account/terms.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

test('a response without a device token keeps the old one', () => {
  const known = newAppState({ secureStorage: SecureStorage.make({ deviceToken: 'old' }) });
  const tokenAfter = (body: object) =>
    applyResponse(known, endpoints.deviceAuthenticate, { ...body }, { method: 'post' })
      .secureStorage.deviceToken;
  expect(tokenAfter({})).toBe('old');
  expect(tokenAfter({ token: 'new' })).toBe('new');
});

test('a successful response marks Strava as connected, whatever its body contains', () => {
  const params = { userId: 'me' };
  const body = { userId: 'me', isConnected: false };
  const connected = applyResponse(newAppState(), endpoints.wexalStravaAuth, body, { params });
  expect(connected.strava?.isConnected).toBe(true);
  const left = applyResponse(
    connected,
    endpoints.wexalStravaAuth,
    {},
    { params, method: 'delete' },
  );
  expect(left.strava?.isConnected).toBe(false);
});

test('the terms for new members include only the documents before the terms for sharing', () => {
  const terms = (termsType: string) =>
    TermsOfService.write(TermsOfService.make({ id: termsType, content: '', termsType }));
  const listed = ['terms-of-service', 'custom-workout-sharing', 'privacy-policy'].map(terms);
  const state = applyResponse(newAppState(), endpoints.termsOfServiceNoAuth, listed);
  expect([state.termsOfService?.id, state.privacyPolicy]).toEqual(['terms-of-service', undefined]);
});

test('a signature is removed when the server no longer lists it', () => {
  const signed = (termsType: string) => TermsOfServiceRecord.make({ termsType });
  const known = newAppState({
    signedTermsOfServices: new Map(['old', 'kept', 'other'].map((type) => [type, signed(type)])),
  });
  const body = [TermsOfServiceRecord.write(signed('kept'))];
  const query = { code: ['old', 'kept'] };
  const { signedTermsOfServices } = applyResponse(known, endpoints.userTermsOfService, body, {
    query,
  });
  expect([...signedTermsOfServices!.keys()]).toEqual(['other', 'kept']);
});

test('the cursor for the next Facebook friends stays after the last page', () => {
  const cursors = { after: 'cursor' };
  const more = applyResponse(newAppState(), endpoints.facebookFriends, {
    paging: { cursors, next: 'https://graph.test/next' },
  });
  const last = applyResponse(more, endpoints.facebookFriends, {
    paging: { cursors: { after: 'end' } },
  });
  expect(last.facebookFriendsAfterCursor).toBe('cursor');
});
