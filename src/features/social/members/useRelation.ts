/*
 * Derives the member's relation to a person from the store, and saves changes to it on the server.
 * A new relation passes from `useRelation` to `saveRelation`, which turns it into an action, sends
 * it, has the outcome checked and only then updates the store. A throttled or unsaved change ends
 * in `refuse`, whose error skips those updates, so the old relation stays.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { reportTap } from '#design/buttons/reportTap.ts';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { commonTexts } from '#l10n/common.ts';
import { listedName } from '#l10n/memberFacts.ts';
import { socialTexts } from '#l10n/social.ts';
import type { AppState } from '#models/AppState.ts';
import type { User } from '#models/social/member.ts';
import { selectFromStore, storeActions, useFromStore } from '#store/appStore.ts';
import { dataChanges } from '#store/dataChanges.ts';
import { selectIsFollowed, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { countFollow, mayFollowNow } from './followRate.ts';
import { loadBlocked } from './memberRequests.ts';

/** The member's relation to another person. */
export type Relation = 'following' | 'notFollowing' | 'blocked';

const log = namedLogger('Relation');

/**
 * Until the list has been loaded, nobody counts as blocked.
 */
const isBlocked =
  (userId: string) =>
  ({ blockedUsers = [] }: AppState): boolean =>
    blockedUsers.some((one) => one.userId === userId);

/** Selects the relation that is saved on the server. */
export const selectRelation =
  (userId: string) =>
  (state: AppState): Relation => {
    // Comes first, so a person who is both blocked and followed in the store counts as blocked.
    if (isBlocked(userId)(state)) return 'blocked';
    return selectIsFollowed(userId)(state) ? 'following' : 'notFollowing';
  };

/** Returns the action that leads from the current relation to the new one. */
const actionTo = (relation: Relation, userId: string) => {
  if (relation === 'following') return 'follow';
  if (relation === 'blocked') return 'block';
  // `notFollowing` can be reached from two sides, so the store decides: a blocked person is
  // unblocked, anyone else unfollowed. This has to be read before the store takes on the new
  // relation.
  return selectFromStore(isBlocked(userId)) ? 'unblock' : 'unfollow';
};
type Action = ReturnType<typeof actionTo>;

function send(userId: string, action: Action, otherId: string) {
  const params = { userId };
  switch (action) {
    case 'follow':
      return apiPost(endpoints.followings, { params, body: { userId, followingId: otherId } });
    case 'unfollow':
      return apiDelete(endpoints.following, { params: { userId, followingId: otherId } });
    case 'block':
      return apiPost(endpoints.blockUser, { params, body: { userId, blockedUserId: otherId } });
    case 'unblock':
      return apiDelete(endpoints.unblockUser, { params: { userId, blockedUserId: otherId } });
  }
}

/** Loads the data that the action should have changed. */
const loadChanged = (userId: string, action: Action, otherId: string) =>
  action === 'follow' || action === 'unfollow'
    ? apiRequest(endpoints.following, { params: { userId, followingId: otherId } })
    : loadBlocked(userId);

function refuse(action: Action, message: string): never {
  reportTap({ buttonText: socialTexts[action] }); // shows in analytics that the action has failed
  throw new UserFacingError(message);
}

async function saveRelation(userId: string, user: User, relation: Relation): Promise<void> {
  const action = actionTo(relation, user.userId);
  if (action === 'follow' && !mayFollowNow()) {
    log.warn('Too many follows in a short time');
    logAnalyticsEvent('followSpamThrottleHit', {});
    // Throws, so a follow over the limit is neither sent nor counted.
    refuse(action, socialTexts.socialThrottleWarning(action));
  }
  // The wanted relation is compared with the one in the store. If the response to an unblock is
  // lost, for example, `loadBlocked` drops the person from the list, `selectRelation` gives
  // `notFollowing`, and the change counts as saved.
  await assertSaved(await send(userId, action, user.userId), {
    load: () => loadChanged(userId, action, user.userId),
    isSaved: (state) => selectRelation(user.userId)(state) === relation,
  }).catch(() => refuse(action, socialTexts.failedToUser(action, listedName(user))));
  // Comes after the check, so failed attempts don't use up the limits of `mayFollowNow`.
  if (action === 'follow') countFollow();
  storeActions().setUserFollowingStatus({ status: relation, user });
  // This call names no person, so the new status has to be in the store before it.
  if (action === 'block') storeActions().removeBlockedUsersFromLeaderboard();
  dataChanges.actions.changed('follows');
  void apiRequest(endpoints.userRelationshipStats, { params: { userId } }); // don't delay the next tap
}

/**
 * Returns the member's relation to a person, and a function to change it. The change is shown only
 * after it is saved, because whole pages depend on the relation.
 */
export function useRelation(user: User) {
  const memberId = useMemberId();
  // The key depends only on the person, so it is the same for all buttons that show them.
  return useOptimisticValue<Relation>(`relation:${user.userId}`, {
    savedValue: useFromStore(selectRelation(user.userId)),
    save: (relation) => saveRelation(memberId, user, relation),
    failure: commonTexts.genericErrorMessage,
    isShownAfterSave: true,
  });
}
