import { trackLocalChanges } from '#api/request/staleResponses.ts';
import { forgetClipFiles } from '#features/formFeedback/clipFiles.ts';
import { removePreference } from '#host/preferences.ts';
import type { AppEffect } from '#store/appStore.ts';
import { after } from '#store/appStore.ts';
import { endSession, onSessionEnd } from '#store/session.ts';
import { saveOnChange } from '../startup/savedState/saving.ts';
import { countDataChanges } from './countDataChanges.ts';
import { sendFollowUps } from './followUps.ts';
import { fillHealthStore, syncHealthStore } from './healthStore.ts';
import { keepLoggedInFlag, keepStorageOfMember } from './savedState.ts';
import { identifyAfterLogout, identifyWithGroups, updatePushUser } from './telemetry.ts';
import { uploadPendingWorkouts, uploadRecordedPart } from './workoutUploads.ts';

// Clean up after log-out. The next member must not get data of the previous one.
onSessionEnd(() => void forgetClipFiles());
onSessionEnd(() => removePreference('closedCaptionsEnabledKey'));
onSessionEnd(identifyAfterLogout);

/** The effects that follow an action, in this order. Effects that send requests come last. */
export const effects: readonly AppEffect[] = [
  trackLocalChanges,
  after(['purge', 'setEnvironmentOverride'], endSession),
  keepLoggedInFlag,
  saveOnChange,
  keepStorageOfMember,
  identifyWithGroups,
  updatePushUser,
  uploadRecordedPart,
  uploadPendingWorkouts,
  countDataChanges,
  sendFollowUps,
  syncHealthStore,
  fillHealthStore,
];
