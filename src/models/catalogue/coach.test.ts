/*
 * Checks how a coach's guest status, text and display name are derived from raw fields.
 */
import { expect, test } from 'vitest';
import { Coach, coachAboutText, coachDisplayName, isGuestCoach } from './coach.ts';

// The mark counts only at the start of the text. An explicit `guest: false` overrides it, but the
// mark is still removed from the text.
test.each<[Partial<Coach>, boolean, string | undefined]>([
  [{ rawAbout: '(GUEST) Runs far.' }, true, 'Runs far.'],
  [{ rawAbout: 'Runs far.' }, false, 'Runs far.'],
  [{ rawAbout: 'Once was a (guest) here.' }, false, 'Once was a (guest) here.'],
  [{ rawAbout: '(Guest) Stayed.', guest: false }, false, 'Stayed.'],
  [{}, false, undefined],
])('isGuestCoach of a coach with %o is %s, and coachAboutText is %s', (known, isGuest, about) => {
  const coach = Coach.make({ id: 'c', name: 'Ana López (Paris)', ...known });
  expect(isGuestCoach(coach)).toBe(isGuest);
  expect(coachAboutText(coach)).toBe(about);
  expect(coachDisplayName(coach)).toBe('Ana López');
});
