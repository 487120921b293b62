import { expect, test } from 'vitest';
import { avatarColour, initialsOf } from './avatarFace.ts';

test.each([
  [{ username: 'zir', firstName: 'Ada' }, 'Z'],
  [{ username: '  ', firstName: 'Zir', lastName: 'Zeruzodu' }, 'ZZ'],
  [{ username: '👩‍👩‍👧🏋️' }, '👩‍👩‍👧'],
  [{}, ''],
])('the initials of %j are "%s"', (member, initials) => {
  expect(initialsOf(member)).toBe(initials);
});

test.each([
  ['0f3c', '#ff9108'],
  ['a1b2', '#3d6ef6'],
  [undefined, '#40ef90'],
])('the member %s has the colour %s', (userId, colour) => {
  expect(avatarColour(userId)).toBe(colour);
});
