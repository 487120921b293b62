/*
 * Checks the initials and the background color of avatars without a photo.
 */
import { expect, test } from 'vitest';
import { avatarColor, initialsOf } from './avatarFace.ts';

test.each([
  [{ username: 'zir', firstName: 'Ada' }, 'Z'],
  [{ username: '  ', firstName: 'Zir', lastName: 'Zeruzodu' }, 'ZZ'],
  [{ username: '👩‍👩‍👧🏋️' }, '👩‍👩‍👧'],
  [{}, ''],
])('initialsOf(%j) is "%s"', (member, initials) => {
  expect(initialsOf(member)).toBe(initials);
});

// The first byte picks the color: "0" is 48, and 48 % 5 is 3; "a" is 97, which gives 2.
test.each([
  ['0f3c', '#ff9108'],
  ['a1b2', '#3d6ef6'],
  [undefined, '#40ef90'],
])('avatarColor of the user id %s is %s', (userId, color) => {
  expect(avatarColor(userId)).toBe(color);
});
