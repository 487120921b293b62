import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { monthKey } from '#api/responses/chartKey.ts';
import { loadBlocked } from '#features/social/members/memberRequests.ts';
import { followAppLifecycle } from '#host/lifecycle.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { startSpan } from '#telemetry/spans.ts';
import { syncReminderTimeZone } from './reminderTimeZone.ts';

type Load = (params: { readonly userId: string }) => Promise<unknown>;

const loadUserInfo = async () => {
  const answer = await apiRequest(endpoints.userInfo);
  return isSuccess(answer) ? answer : apiRequest(endpoints.userInfo);
};

/** May have changed on the trainer, on another phone or at the back end. */
const changedElsewhere: readonly Load[] = [
  (params) => apiRequest(endpoints.social, { params }),
  (params) => apiRequest(endpoints.userFeatureGroups, { params }),
  loadUserInfo,
  () => apiRequest(endpoints.goals),
  ({ userId }) => loadBlocked(userId).catch(reportNonServerError),
  syncReminderTimeZone,
];

const loadsAtStart: readonly Load[] = [
  (params) => apiRequest(endpoints.userSettings, { params, cache: true }), // as the home tab does
  ...changedElsewhere,
  (params) => apiRequest(endpoints.userRelationshipStats, { params }),
  (params) => apiRequest(endpoints.userPermissions, { params }),
  (params) => apiRequest(endpoints.publicPermissions, { params }),
];

const loadsOnReturn: readonly Load[] = [
  (params) => apiRequest(endpoints.userSettings, { params }),
  ...changedElsewhere,
];

/** The review of the month before waits for the member, unless they have seen it. */
function checkMonthlyReviewAlert(): void {
  const today = new Date();
  const month = monthKey(new Date(today.getFullYear(), today.getMonth(), 0));
  if (!selectFromStore((state) => state.hasSeenMonthlyReview)?.has(month))
    storeActions().setHasSeenMonthlyReviewAlert({ month, isSeen: false });
}

/** Whose session it is may not have been readable. If the server refuses to say, it is over. */
export async function findMember(): Promise<string | undefined> {
  const { statusCode, isLocal } = await loadUserInfo();
  if (!isLocal && (statusCode === 401 || statusCode === 403)) {
    storeActions().purge();
    showStack(currentStack()); // to the login: whoever else waits for the member hears nothing more
  }
  return selectFromStore(selectSignedInMemberId);
}

async function refresh(loads: readonly Load[]): Promise<void> {
  checkMonthlyReviewAlert();
  if (selectFromStore((state) => state.secureStorage.token) === undefined) return;
  const userId = selectFromStore(selectSignedInMemberId) ?? (await findMember());
  if (userId !== undefined) await Promise.all(loads.map((load) => load({ userId })));
}

/** Loads the member's own data now, and part of it whenever they return to the app. */
export function keepMemberDataFresh(): void {
  void refresh(loadsAtStart).finally(startSpan('loadAppData'));
  followAppLifecycle((state) => {
    if (state === 'resumed') void refresh(loadsOnReturn);
  });
}
