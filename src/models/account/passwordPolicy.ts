import type { PasswordDetails } from './signUp.ts';

const CHARACTERS = {
  lowerCase: /[a-z]/,
  upperCase: /[A-Z]/,
  numbers: /[0-9]/,
  specialCharacters: /[ -/:-@[-`{-~]/,
};
export type PasswordCharacterType = keyof typeof CHARACTERS;

/** What the identity provider asks of a new password. */
export interface PasswordPolicy {
  readonly minLength: number;
  readonly characterTypes?: {
    readonly listed: readonly PasswordCharacterType[];
    /** How many of those listed a password must have. */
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

/** A policy that this version doesn't know leaves all but the length to the identity provider. */
export function resolvePasswordPolicy(details: PasswordDetails): PasswordPolicy {
  const policy = POLICIES.get(details.passwordPolicyName) ?? { minLength: 8 };
  return { ...policy, minLength: details.minLength ?? policy.minLength };
}

/** How a password fares with each rule. A rule that the policy lacks is met. */
export interface PasswordCheckResult {
  readonly isLongEnough: boolean;
  /** Of the listed types of characters, those that it has. */
  readonly typesPresent: ReadonlySet<PasswordCharacterType>;
  readonly hasEnoughTypes: boolean;
  readonly hasNoLongRun: boolean;
}

function repeatsMoreThan(limit: number, characters: readonly string[]): boolean {
  let run = 0;
  return characters.some((character, at) => {
    run = character === characters[at - 1] ? run + 1 : 1;
    return run > limit;
  });
}

export function evaluatePassword(policy: PasswordPolicy, password: string): PasswordCheckResult {
  const { minLength, characterTypes, maxIdenticalInARow = Infinity } = policy;
  // As people count them: an accented letter or an emoji may be several for JavaScript.
  const characters = Array.from(new Intl.Segmenter().segment(password), ({ segment }) => segment);
  const present = characterTypes?.listed.filter((type) => CHARACTERS[type].test(password)) ?? [];
  return {
    isLongEnough: characters.length >= Math.max(1, minLength),
    typesPresent: new Set(present),
    hasEnoughTypes: present.length >= (characterTypes?.needed ?? 0),
    hasNoLongRun: characters.length > 0 && !repeatsMoreThan(maxIdenticalInARow, characters),
  };
}

export const isPasswordAccepted = (result: PasswordCheckResult): boolean =>
  result.isLongEnough && result.hasEnoughTypes && result.hasNoLongRun;
