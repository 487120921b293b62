/*
 * Checks that the printed session keeps its tokens hidden and that its generated id is unique and
 * lasting.
 */
import { expect, test } from 'vitest';
import { SecureStorage } from './session.ts';

test('SecureStorage.text shows which tokens exist, but not their values', () => {
  // The device token and the domain are set but missing from the expected text, so the exact match
  // also proves that they stay out of it.
  const secrets = { token: 'secret-1', deviceToken: 'secret-2', auth0Domain: 'secret-3' };
  const session = SecureStorage.make({ ...secrets, userInfo: undefined });
  expect(SecureStorage.text(session)).toBe(
    'SecureStorage: {token: ✔, refreshToken: x, userInfo: null }',
  );
});

test('SecureStorage gets a random launchDarklyUniqueId, which survives write and read', () => {
  // Both calls start from an empty object, so make and read each have to fill in the id
  // themselves.
  const [one, other] = [SecureStorage.make({}), SecureStorage.read({})];
  expect(one.launchDarklyUniqueId).toMatch(
    /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
  );
  expect(other.launchDarklyUniqueId).not.toBe(one.launchDarklyUniqueId);
  // If write left out the id, read would draw a new one and the records would differ.
  expect(SecureStorage.read(SecureStorage.write(one))).toEqual(one);
});
