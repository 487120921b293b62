import type { SignUpAnswers } from '#models/account/signUp.ts';
import type { AppState } from '#models/AppState.ts';
import { useFromStore } from './appStore.ts';

export const selectSignedInMember = (state: AppState) => state.secureStorage.userInfo;

export const selectSignedInMemberId = (state: AppState): string | undefined =>
  selectSignedInMember(state)?.id;

/**
 * Returns the answers of a sign-up that isn't complete yet. Otherwise, a reload would let the
 * member into the app without a name and without consent to the terms.
 */
export function selectUnfinishedSignUp(state: AppState): SignUpAnswers | undefined {
  const { unfinishedSignUp: answers } = state;
  return answers && answers.email === selectSignedInMember(state)?.email ? answers : undefined;
}

/** True if the signed-in member follows this user, according to the responses so far. */
export const selectIsFollowed =
  (userId: string) =>
  ({ follows }: AppState): boolean =>
    follows.has(userId);

/** Returns the id of the signed-in member. For pages that require a sign-in. */
export const useMemberId = (): string => useFromStore(selectSignedInMemberId) ?? '';

/** Returns the name under which the member shares content. */
export function selectSignature(state: AppState): string | undefined {
  const { username, firstName } = selectSignedInMember(state) ?? {};
  return username || firstName;
}

/** Returns the name with which the app greets the member. */
export function selectWelcomeName(state: AppState): string {
  const { firstName, username, lastName } = selectSignedInMember(state) ?? {};
  return firstName || username || lastName || '';
}
