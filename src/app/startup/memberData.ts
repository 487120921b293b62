import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { isSuccess } from '#api/request/response.ts';
import { monthKey } from '#api/responses/chartKey.ts';
import { loadBlocked } from '#features/social/members/memberRequests.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { startSpan } from '#telemetry/spans.ts';
import { syncReminderTimeZone } from './reminderTimeZone.ts';

type Load = (params: { readonly userId: string }) => Promise<unknown>;

const loadUserInfo = async () => {
  const response = await apiRequest(endpoints.userInfo);
  return isSuccess(response) ? response : apiRequest(endpoints.userInfo);
};

/** Data that can change on the trainer, on another phone or on the server. */
const changedElsewhere: readonly Load[] = [
  (params) => apiRequest(endpoints.social, { params }),
  (params) => apiRequest(endpoints.userPermissions, { params }),
  (params) => apiRequest(endpoints.userFeatureGroups, { params }),
  loadUserInfo,
  () => apiRequest(endpoints.goals),
  ({ userId }) => loadBlocked(userId).catch(reportNonServerError),
  syncReminderTimeZone,
];

const loadsAtStart: readonly Load[] = [
  (params) => apiRequest(endpoints.userSettings, { params, cache: true }), // shared with the home tab
  ...changedElsewhere,
  (params) => apiRequest(endpoints.userRelationshipStats, { params }),
  (params) => apiRequest(endpoints.publicPermissions, { params }),
];

const loadsOnReturn: readonly Load[] = [
  (params) => apiRequest(endpoints.userSettings, { params }),
  (params) => apiRequest(endpoints.statistics, { params, cache: true }), // reveals workouts on the trainer
  ...changedElsewhere,
];

/** Marks the review of the previous month as unseen, unless it already has an entry. */
function checkMonthlyReviewAlert(): void {
  const today = new Date();
  const month = monthKey(new Date(today.getFullYear(), today.getMonth(), 0));
  if (!selectFromStore((state) => state.hasSeenMonthlyReview)?.has(month))
    storeActions().setHasSeenMonthlyReviewAlert({ month, isSeen: false });
}

/**
 * Loads the member of the session, which may be missing in the saved state, and returns the id.
 * Logs out if the server rejects the session.
 */
export async function findMember(): Promise<string | undefined> {
  const { statusCode, isLocal } = await loadUserInfo();
  if (!isLocal && (statusCode === 401 || statusCode === 403)) {
    storeActions().purge();
    setStack(currentStack()); // redirects to the login
  }
  return selectFromStore(selectSignedInMemberId);
}

async function refresh(loads: readonly Load[]): Promise<void> {
  checkMonthlyReviewAlert();
  if (selectFromStore((state) => state.secureStorage.token) === undefined) return;
  const userId = selectFromStore(selectSignedInMemberId) ?? (await findMember());
  if (userId !== undefined) await Promise.all(loads.map((load) => load({ userId })));
}

/** Loads the member's data now, and reloads part of it whenever the member returns to the app. */
export function keepMemberDataFresh(): void {
  void refresh(loadsAtStart).finally(startSpan('loadAppData'));
  subscribeToAppLifecycle((state) => {
    if (state === 'resumed') void refresh(loadsOnReturn);
  });
}
