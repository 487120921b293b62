/*
 * Runs passwords through policy, evaluation and verdict, and looks at the edge of each rule,
 * including characters that take up several code units.
 */
import { expect, test } from 'vitest';
import { evaluatePassword, isPasswordAccepted, resolvePasswordPolicy } from './passwordPolicy.ts';

const accepts = (passwordPolicyName: string, password: string, minLength?: number): boolean => {
  const policy = resolvePasswordPolicy({ passwordPolicyName, minLength });
  return isPasswordAccepted(evaluatePassword(policy, password));
};

// The é in 'abcdéfg1' belongs to no listed type, which leaves 2 of the 3 needed types, while the
// space in 'abc efg1' counts as a special character. Each thumb with its skin tone is one
// character, so both emoji passwords have 10, and the first fails only because it has three in a
// row.
test.each([
  ['none', '', 'a'],
  ['low', 'aaaaa', 'aaaaaa'],
  ['fair', 'abcdefg1', 'Abcdefg1'],
  ['fair', 'Abcdefg!', 'Abcdefg1!'],
  ['good', 'abcdefg1', 'Abcdefg1'],
  ['good', 'abcdéfg1', 'abc efg1'],
  ['excellent', 'Abbbcdefg1', 'Abbcbdefg1'],
  ['excellent', '👍🏽👍🏽👍🏽Abcdef1', '👍🏽👍🏽Abcdefg1'],
  ['one of next year', 'abcdefg', 'abcdefgh'],
])('policy "%s" rejects "%s" and accepts "%s"', (policy, refused, accepted) => {
  expect(accepts(policy, refused)).toBe(false);
  expect(accepts(policy, accepted)).toBe(true);
});

test.each(['good', 'one of next year'])(
  'minLength overrides the length of policy "%s"',
  (policy) => {
    // This password has 11 characters and the next has 12. Both would pass the usual minimum of 8,
    // so only the override can tell them apart.
    expect(accepts(policy, 'Abcdefghij1', 12)).toBe(false);
    expect(accepts(policy, 'Abcdefghijk1', 12)).toBe(true);
  },
);

test('evaluatePassword returns the types of characters that the password contains', () => {
  const policy = resolvePasswordPolicy({ passwordPolicyName: 'good', minLength: undefined });
  // With 5 characters the password is too short for this policy, but the types are judged apart
  // from the length.
  const { typesPresent, hasEnoughTypes } = evaluatePassword(policy, 'abc 1');
  expect([...typesPresent]).toEqual(['lowerCase', 'numbers', 'specialCharacters']);
  expect(hasEnoughTypes).toBe(true);
});
