/*
 * Checks the path from a member through bodyAndHealthOf to the request, above all which fields
 * drop out on the way.
 */
import { expect, test } from 'vitest';
import { bodyAndHealthOf, bodyAndHealthRequest } from './bodyAndHealth.ts';
import { UserInfo } from './userInfo.ts';

test('bodyAndHealthRequest leaves out unknown values', () => {
  const requestOf = (known: Partial<UserInfo>) =>
    bodyAndHealthRequest(bodyAndHealthOf(UserInfo.make({ id: 'm', ...known })));
  // The missing height becomes 0 and fails the test for more than 0, so only the weight remains.
  expect(requestOf({ weightPounds: 150 })).toEqual({ weightPounds: 150 });
  // The name preferNotToSay is truthy, so the field is kept, and only then is it written as an
  // empty string.
  expect(requestOf({ gender: 'preferNotToSay', dateOfBirth: '1990-02-03T00:00:00Z' })).toEqual({
    gender: '',
    dateOfBirth: '1990-02-03',
  });
});
