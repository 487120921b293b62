import { keepStorage } from '#host/database.ts';
import { afterEvery } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { writeLoggedInFlag } from '../startup/loggedInFlag.ts';
import { fieldsOnThisPhoneAlone } from '../startup/savedState/parts.ts';
import { leaveUnsaved } from '../startup/savedState/savedState.ts';
import { saveNow, saveSoon, saveWithinASecond } from '../startup/savedState/saving.ts';

export const keepLoggedInFlag = afterEvery(
  ({ secureStorage: before }, { secureStorage: after }) => {
    const isLoggedIn = after.token !== undefined;
    if (isLoggedIn !== (before.token !== undefined)) writeLoggedInFlag(isLoggedIn);
  },
);

/** From the sign-in on there is something that no server has. */
export const keepStorageOfMember = afterEvery((before, after) => {
  if (selectSignedInMemberId(after) !== undefined && selectSignedInMemberId(before) === undefined)
    keepStorage().catch(reportCaughtError);
});

export const saveOnChange = afterEvery((before, after) => {
  const isWork =
    after.workoutActivities !== before.workoutActivities ||
    after.unsentQuestions !== before.unsentQuestions ||
    after.draftUserPrograms !== before.draftUserPrograms ||
    (after.draftWorkout === undefined && before.draftWorkout !== undefined);
  const isLogOut =
    after.secureStorage.launchDarklyUniqueId !== before.secureStorage.launchDarklyUniqueId;
  // They happen here alone, and must outlive even a page that is killed before the save is written.
  if (isWork || isLogOut) leaveUnsaved();
  // A token that was given back must not return.
  if (isWork || after.secureStorage !== before.secureStorage) saveNow();
  else if (fieldsOnThisPhoneAlone.some((name) => after[name] !== before[name])) saveWithinASecond();
  else if (after !== before) saveSoon();
});
