import { requestPersistentStorage } from '#host/database.ts';
import { afterEvery } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { writeLoggedInFlag } from '../startup/loggedInFlag.ts';

export const keepLoggedInFlag = afterEvery(
  ({ secureStorage: before }, { secureStorage: after }) => {
    const isLoggedIn = after.token !== undefined;
    if (isLoggedIn !== (before.token !== undefined)) writeLoggedInFlag(isLoggedIn);
  },
);

/**
 * Requests persistent storage at sign-in, because members create data that exists only on this
 * phone.
 */
export const keepStorageOfMember = afterEvery((before, after) => {
  if (selectSignedInMemberId(after) !== undefined && selectSignedInMemberId(before) === undefined)
    requestPersistentStorage().catch(reportCaughtError);
});
