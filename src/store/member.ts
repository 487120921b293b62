import type { SignUpAnswers } from '#models/account/signUp.ts';
import type { AppState } from '#models/AppState.ts';
import { useFromStore } from './appStore.ts';

export const selectSignedInMember = (state: AppState) => state.secureStorage.userInfo;

export const selectSignedInMemberId = (state: AppState): string | undefined =>
  selectSignedInMember(state)?.id;

/**
 * The answers of a new member whose account still lacks some. Else a reload would let them in without a
 * name, and without their consent to the terms.
 */
export function selectUnfinishedSignUp(state: AppState): SignUpAnswers | undefined {
  const { unfinishedSignUp: answers } = state;
  return answers && answers.email === selectSignedInMember(state)?.email ? answers : undefined;
}

/** Whether the member follows somebody, as far as the server has told. */
export const selectIsFollowed =
  (userId: string) =>
  ({ follows }: AppState): boolean =>
    follows.has(userId);

/** For the pages that only a signed-in member sees. */
export const useMemberId = (): string => useFromStore(selectSignedInMemberId) ?? '';

/** As whom the member signs what they share. */
export function selectSignature(state: AppState): string | undefined {
  const { username, firstName } = selectSignedInMember(state) ?? {};
  return username || firstName;
}

/** By first name, else as others see the member. */
export function selectWelcomeName(state: AppState): string {
  const { firstName, username, lastName } = selectSignedInMember(state) ?? {};
  return firstName || username || lastName || '';
}
