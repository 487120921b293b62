/*
 * Checks `profileAccess` with a table of permissions, ownership and relation, and the access
 * expected for each row.
 */
import { expect, test } from 'vitest';
import type { SocialPermission } from '#models/social/member.ts';
import { profileAccess } from './profileSections.ts';

/**
 * 'publicProfile' is what opens the profile. The row with 'streak' alone expects 'private', even
 * for a friend.
 */
const open: readonly SocialPermission[] = ['publicProfile', 'streak'];

test.each([
  ['all for a friend', open, false, 'following', 'all'],
  [
    'invitation for a person whom the member does not follow',
    open,
    false,
    'notFollowing',
    'invitation',
  ],
  ['private for a blocked person', open, false, 'blocked', 'private'],
  ['private for a friend with a hidden profile', ['streak'], false, 'following', 'private'],
  ['all for the member', open, true, 'notFollowing', 'all'],
  ['private for a member with a hidden profile', [], true, 'notFollowing', 'private'],
] as const)('profileAccess is %s', (_who, shown, isMe, relation, access) => {
  // The rows hold plain arrays, while the function needs a set.
  expect(profileAccess({ shown: new Set<SocialPermission>(shown), isMe, relation })).toBe(access);
});
