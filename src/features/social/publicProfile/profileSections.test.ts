import { expect, test } from 'vitest';
import type { SocialPermission } from '#models/social/member.ts';
import { profileAccess } from './profileSections.ts';

const open: readonly SocialPermission[] = ['publicProfile', 'streak'];

test.each([
  ['a friend', open, false, 'following', 'all'],
  ['somebody else', open, false, 'notFollowing', 'invitation'],
  ['somebody blocked', open, false, 'blocked', 'private'],
  ['a friend who hides their profile', ['streak'], false, 'following', 'private'],
  ['the member themselves', open, true, 'notFollowing', 'all'],
  ['the member who hides their profile', [], true, 'notFollowing', 'private'],
] as const)('of %s', (_who, shown, isMe, relation, access) => {
  expect(profileAccess({ shown: new Set<SocialPermission>(shown), isMe, relation })).toBe(access);
});
