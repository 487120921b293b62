import { expect, test } from 'vitest';
import { UserInfo } from '#models/account/userInfo.ts';
import { profileQuestions } from './profileQuestions.tsx';

const { workoutDuration, workoutsPerWeek, height, level, gender, dateOfBirth } = profileQuestions;
const member = (fields: Partial<UserInfo>) => UserInfo.make({ id: 'alex', ...fields });

test.each([
  { min: 1800, max: 2700, range: { min: 1800, max: 2700 } },
  { min: 30, max: 45, range: { min: 1800, max: 2700 } }, // as older accounts have it
  { min: 45, max: 30, range: undefined },
  { min: undefined, max: undefined, range: undefined },
])('workouts of $min to $max are read as a range', ({ min, max, range }) => {
  const known = member({ workoutDurationMin: min, workoutDurationMax: max });
  expect(workoutDuration.read(known)).toEqual(range);
});

test('what is unknown is no answer', () => {
  const unknown = member({ workoutsPerWeek: 0, heightInches: 0.4, level: 'none' });
  const answers = [workoutsPerWeek, height, level, gender, dateOfBirth].map(({ read }) =>
    read(unknown),
  );
  expect(answers).toEqual(answers.map(() => undefined));
});

test('the account is told in its own words', () => {
  expect(gender.patch('nonBinary')).toEqual({ gender: 'NON-BINARY' });
  expect(level.patch('beginner')).toEqual({ level: 'BEGINNER' });
  expect(workoutDuration.patch({ min: 1800, max: 2700 })).toEqual({
    workoutDurationMin: 1800,
    workoutDurationMax: 2700,
  });
  expect(dateOfBirth.read(member({ dateOfBirth: '1990-04-05T00:00:00Z' }))).toBe('1990-04-05');
});
