/*
 * Checks how the profile questions translate between a member's record and the answers of the
 * pickers, without rendering a picker. Reading is tested with usable, reversed and missing values,
 * and writing with the fields that go to the server.
 */
import { expect, test } from 'vitest';
import { UserInfo } from '#models/account/userInfo.ts';
import { profileQuestions } from './profileQuestions.tsx';

const { workoutDuration, workoutsPerWeek, height, level, gender, dateOfBirth } = profileQuestions;
const member = (fields: Partial<UserInfo>) => UserInfo.make({ id: 'alex', ...fields });

// The values 30 and 45 are not above 99, so they count as minutes and become 1800 and 2700
// seconds. Reversed values fail the check that min is below max, and so do two missing ones, which
// both become 0.
test.each([
  { min: 1800, max: 2700, range: { min: 1800, max: 2700 } },
  { min: 30, max: 45, range: { min: 1800, max: 2700 } }, // older accounts have minutes
  { min: 45, max: 30, range: undefined },
  { min: undefined, max: undefined, range: undefined },
])('workoutDuration reads durations from $min to $max', ({ min, max, range }) => {
  const known = member({ workoutDurationMin: min, workoutDurationMax: max });
  expect(workoutDuration.read(known)).toEqual(range);
});

test('profileQuestions return undefined for unknown values', () => {
  // A height of 0.4 is cut to 0, which counts as unknown. Gender and date of birth are simply left
  // out.
  const unknown = member({ workoutsPerWeek: 0, heightInches: 0.4, level: 'none' });
  const answers = [workoutsPerWeek, height, level, gender, dateOfBirth].map(({ read }) =>
    read(unknown),
  );
  expect(answers).toEqual(answers.map(() => undefined));
});

test('profileQuestions convert answers to the format of the server', () => {
  expect(gender.patch('nonBinary')).toEqual({ gender: 'NON-BINARY' });
  expect(level.patch('beginner')).toEqual({ level: 'BEGINNER' });
  expect(workoutDuration.patch({ min: 1800, max: 2700 })).toEqual({
    workoutDurationMin: 1800,
    workoutDurationMax: 2700,
  });
  expect(dateOfBirth.read(member({ dateOfBirth: '1990-04-05T00:00:00Z' }))).toBe('1990-04-05');
});
