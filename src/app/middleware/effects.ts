import { forgetClipFiles } from '#features/formFeedback/clips/clipFiles.ts';
import type { AppEffect } from '#store/appStore.ts';
import { after } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';
import { keepUnsavedAction } from '../startup/savedState/unsavedActions.ts';
import { forgetCaptions } from './captions.ts';
import { sendFollowUps } from './followUps.ts';
import { fillHealthStore, keepHealthStoreEqual } from './healthStore.ts';
import { keepLoggedInFlag, keepStorageOfMember, saveOnChange } from './savedState.ts';
import { followMemberForPush, identifyNobody, identifyWithGroups } from './telemetry.ts';
import { uploadRecordedPart, uploadWhatHasWaited } from './workoutUploads.ts';

/** What follows an action, in this order. Whatever sends requests comes last. */
export const effects: readonly AppEffect[] = [
  keepUnsavedAction,
  after(['purge', 'setEnvironmentOverride'], endSession),
  after(['purge', 'setEnvironmentOverride'], () => void forgetClipFiles()),
  keepLoggedInFlag,
  saveOnChange,
  keepStorageOfMember,
  forgetCaptions,
  identifyWithGroups,
  identifyNobody,
  followMemberForPush,
  uploadRecordedPart,
  uploadWhatHasWaited,
  sendFollowUps,
  keepHealthStoreEqual,
  fillHealthStore,
];
