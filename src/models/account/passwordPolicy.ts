import type { PasswordDetails } from './signUp.ts';

const CHARACTERS = {
  lowerCase: /[a-z]/,
  upperCase: /[A-Z]/,
  numbers: /[0-9]/,
  specialCharacters: /[ -/:-@[-`{-~]/,
};
export type PasswordCharacterType = keyof typeof CHARACTERS;

/** Rules of the identity provider for new passwords. */
export interface PasswordPolicy {
  readonly minLength: number;
  readonly characterTypes?: {
    readonly listed: readonly PasswordCharacterType[];
    /** Number of listed types that a password must contain. */
    readonly needed: number;
  };
  readonly maxIdenticalInARow?: number;
}

const threeOfFour = {
  listed: ['lowerCase', 'upperCase', 'numbers', 'specialCharacters'],
  needed: 3,
} as const;

const POLICIES: ReadonlyMap<string, PasswordPolicy> = new Map<string, PasswordPolicy>([
  ['none', { minLength: 1 }],
  ['low', { minLength: 6 }],
  [
    'fair',
    {
      minLength: 8,
      characterTypes: { listed: ['lowerCase', 'upperCase', 'numbers'], needed: 3 },
    },
  ],
  ['good', { minLength: 8, characterTypes: threeOfFour }],
  ['excellent', { minLength: 10, characterTypes: threeOfFour, maxIdenticalInARow: 2 }],
]);

/**
 * Returns the rules of a policy. If the app doesn't know the policy, it only checks the length, and
 * the identity provider checks the rest.
 */
export function resolvePasswordPolicy(details: PasswordDetails): PasswordPolicy {
  const policy = POLICIES.get(details.passwordPolicyName) ?? { minLength: 8 };
  return { ...policy, minLength: details.minLength ?? policy.minLength };
}

/** The result for each rule. Rules that the policy doesn't have count as met. */
export interface PasswordCheckResult {
  readonly isLongEnough: boolean;
  /** The listed types of characters that the password contains. */
  readonly typesPresent: ReadonlySet<PasswordCharacterType>;
  readonly hasEnoughTypes: boolean;
  readonly hasNoLongRun: boolean;
}

function repeatsMoreThan(limit: number, characters: readonly string[]): boolean {
  let run = 0;
  return characters.some((character, index) => {
    run = character === characters[index - 1] ? run + 1 : 1;
    return run > limit;
  });
}

export function evaluatePassword(policy: PasswordPolicy, password: string): PasswordCheckResult {
  const { minLength, characterTypes, maxIdenticalInARow = Infinity } = policy;
  // Count characters as people do: in JavaScript, an accented letter or an emoji can have a length
  // of 2 or more.
  const characters = Array.from(new Intl.Segmenter().segment(password), ({ segment }) => segment);
  const found = characterTypes?.listed.filter((type) => CHARACTERS[type].test(password)) ?? [];
  return {
    isLongEnough: characters.length >= Math.max(1, minLength),
    typesPresent: new Set(found),
    hasEnoughTypes: found.length >= (characterTypes?.needed ?? 0),
    hasNoLongRun: characters.length > 0 && !repeatsMoreThan(maxIdenticalInARow, characters),
  };
}

export const isPasswordAccepted = (result: PasswordCheckResult): boolean =>
  result.isLongEnough && result.hasEnoughTypes && result.hasNoLongRun;
