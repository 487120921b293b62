/*
 * Runs the actions twice with the same payload, and expects the second run to leave the state as
 * the first one left it. The payloads table supplies one argument per action, and begun supplies a
 * state with a signed-in member and a started workout. The test collects the names of the actions
 * that still change something, so one failure shows all of them.
 */
import { isDeepStrictEqual } from 'node:util';
import { expect, test, vi } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import type { SignUpAnswers } from '#models/account/signUp.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type {
  OngoingWorkoutState,
  WorkoutActivityComplete,
  WorkoutActivityHeartRateData,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import type { Program } from '#models/catalogue/program.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { User } from '#models/social/member.ts';
import { newAppState } from '../newAppState.ts';
import { actions } from './table.ts';

/**
 * Maps the name of an action to the type of its second parameter, the payload. The type check
 * fails if an action in the table has no entry in payloads, even if its payload is undefined.
 * apiSuccess and apiError are left out: they return the changes in their payload as they are, so a
 * repetition can't add anything.
 */
type Payloads = {
  readonly [Name in keyof Omit<typeof actions, 'apiSuccess' | 'apiError'>]: Parameters<
    (typeof actions)[Name]
  >[1];
};

/**
 * Only a few fields are filled in, and the cast hides the others from the type check. An action
 * that starts to read another field gets undefined here.
 */
const program = { id: 'own', name: 'Own' } as Program;
const ann = User.make({ userId: 'ann', username: 'Ann', following: false });
const ranked = { userId: 'ann', rank: 1 } as LeaderboardMember;
const strap = { id: 'strap', name: 'Chest strap' };
/**
 * The payloads for workouts share this id, so that they concern the workout that has been started
 * in begun.
 */
const ofWorkout = { workoutActivityId: 'monday' };
const skeleton = { ...ofWorkout, beginTime: now() } as WorkoutActivitySkeleton;

/**
 * The values are created once and passed to both runs, so a time from now() is the same in both
 * and can't cause a difference by itself.
 */
const payloads: Payloads = {
  setAppVersionInfo: { version: '1.2.0', buildNumber: 7 },
  setProxy: { host: 'proxy', port: '8080' },
  updateFeatureFlag: { flag: 'mobile_chatbot', isOn: true },
  setFeatureFlagOverrides: new Map([['mobile_chatbot', true]]),
  setDynamicLink: '/app',
  resetDynamicLink: undefined,
  changeDraftWorkout: {} as DraftWorkout,
  dropDraftWorkout: undefined,
  changeChatDraft: { coach: 'ruvi', text: 'Hello' },
  keepUnsentQuestions: { coach: 'ruvi', questions: [{ text: 'Hello?', after: undefined }] },
  connectedToHRMDevice: strap,
  removeHRMDevice: strap,
  connectedToHealthApp: now(),
  updateLastSyncedHeight: 70,
  updateLastSyncedWeight: 150,
  setAppleWatchEnabled: true,
  keepHealthExport: { since: now(), written: ['monday'] },
  dismissZephynBanner: undefined,
  dismissKestruneBanner: undefined,
  dismissPreOrderKestruneBanner: undefined,
  closeWexal101Ad: undefined,
  dismissScorecardPopover: 'workout',
  keepPositiveEngagements: ['finishedOnTheGoWorkout'],
  clearPositiveEngagements: undefined,
  updateLeaveFeedbackPopUpLastSeenDate: now(),
  setRequestedNotificationsPermission: true,
  updateScreenCapturePopoverDisabledScreens: 'home',
  setHasSeenMonthlyReviewAlert: { month: '2024-05', isSeen: true },
  achievementsViewed: [{ achievementId: 'first' } as UserAchievement],
  changeExploreSearchText: 'yoga',
  removeFilterResults: undefined,
  removeCustomWorkoutsFilterResults: undefined,
  removeSuggestionResults: undefined,
  acceptTermsAndConditionsForCV: true,
  updateFeedbackRating: { setActivityId: 'set', feedbackId: 'knees', isThumbsUp: true },
  updateReviewedFeedbackBySetActivityId: 'set',
  leaderboardRanksShown: { leaderboardId: 'time', members: [ranked] },
  removeBlockedUsersFromLeaderboard: undefined,
  hideLeaderboardIntroTile: undefined,
  addUserProgram: program,
  updateUserProgram: program,
  removeUserProgram: 'own',
  addDraftUserProgram: program,
  updateDraftUserProgram: program,
  removeDraftUserProgram: 'own',
  setSecureStorage: SecureStorage.make({}),
  keepUnfinishedSignUp: { email: 'a@b.c' } as SignUpAnswers,
  forgetUnfinishedSignUp: undefined,
  setToken: 'token',
  setFacebookToken: 'token',
  setEnvironmentOverride: 'qa',
  purge: undefined,
  setUserFollowingStatus: { status: 'blocked', user: ann },
  removeBlockedUsers: ['ann'],
  setProfileImageId: 'picture',
  clearFindFriendsSearchResults: undefined,
  clearFindFriendsByContactsResults: undefined,
  clearFindFriendsFacebookResults: undefined,
  startWorkoutActivity: skeleton,
  saveWorkoutSetActivity: { ...ofWorkout, id: 'squat' } as WorkoutSetActivity,
  saveOngoingWorkoutState: ofWorkout as OngoingWorkoutState,
  addHeartRateData: ofWorkout as WorkoutActivityHeartRateData,
  completeWorkoutActivity: ofWorkout as WorkoutActivityComplete,
  clearOngoingWorkoutActivity: { ...ofWorkout, isForced: true },
  clearWorkoutActivity: 'monday',
};

/**
 * Spreads the changes of startWorkoutActivity over the known fields, so that the actions that
 * save, complete or clear a workout find one with the id 'monday'.
 */
const begun: AppState = newAppState({
  secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
  ...actions.startWorkoutActivity(newAppState(), skeleton),
});

// Another tab may have saved what an action has changed, and the action then happens to that state once more.
test('an action that happens again changes nothing more', () => {
  // Who logs out gets a new name for the device: here it is always the same.
  vi.spyOn(crypto, 'getRandomValues').mockImplementation((bytes) => bytes);
  const changing = Object.entries(payloads).filter(([name, payload]) => {
    // Object.entries loses the link between a name and its payload type, so the cast accepts any
    // payload.
    const act = actions[name as keyof Payloads] as (state: AppState, payload: unknown) => object;
    // An action returns only the changed fields, so they are spread over the state. The second run
    // starts from this result, not from begun: an action that added strap without looking for it
    // would now have two monitors and be reported.
    const once = { ...begun, ...act(begun, payload) };
    return !isDeepStrictEqual({ ...once, ...act(once, payload) }, once);
  });
  expect(changing.map(([name]) => name)).toEqual([]);
});
