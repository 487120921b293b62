import { useEffect, useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { isSuccess } from '#api/request/response.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { loadYearInReviewStat } from '#features/yearInReview/loadYearInReview.ts';
import { subscribeToConnectivity } from '#host/connectivity.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { appStore, selectFromStore, useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMemberId, useMemberId } from '#store/member.ts';
import { selectRecentAchievementsSince } from '#store/selectors.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { startSpan } from '#telemetry/spans.ts';
import { loadLatestCoachingCues } from './alerts/coachingCues.ts';
import { loadHomeData } from './homeData.ts';
import { loadRecentAchievements } from './homeRequests.ts';

const isHomeTabOpen = ({ tabs }: Stack): boolean => tabs.current === 'home';

interface StreakUpdate {
  /** The day on which the streak was last loaded. Undefined until the first time after the start. */
  readonly day?: string;
}

export const streakUpdate = createSharedStore({} as StreakUpdate, {
  received: (): StreakUpdate => ({ day: dayOf(now()) }),
});

/**
 * Loads the streak and the latest workouts, which show whether the streak is at risk. After
 * `loadHomeData`, the responses are usually in the cache.
 */
async function loadStreak(): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  const options = { params: { userId }, cache: true };
  const responses = await Promise.all([
    apiRequest(endpoints.streaks, options),
    apiRequest(endpoints.workoutSummaries, options),
  ]);
  if (responses.every(isSuccess)) streakUpdate.actions.received();
}

/**
 * Saves that the member has hidden the leaderboard invitation, if the server doesn't have it yet.
 */
function saveHiddenInvitation(): void {
  const { leaderboardIntroTileHidden, userSettings } = appStore.getState();
  if (leaderboardIntroTileHidden && userSettings && !userSettings.hasSeenLeaderboardIntroTile)
    void saveSeenFlag('hasSeenLeaderboardIntroTile');
}

/**
 * Loads the home tab, and then the coaching cues of the latest workout, which is only known after
 * the first step.
 */
async function loadHome() {
  const end = startSpan('loadHomeData');
  const responses = await loadHomeData();
  void loadStreak();
  saveHiddenInvitation();
  await loadLatestCoachingCues().catch(reportNonServerError); // the page also works without them
  end();
  return responses;
}

/** Loads data that is only needed after certain responses, or with certain feature flags. */
function useFurtherData(): void {
  const userId = useMemberId();
  const since = useFromStore(selectRecentAchievementsSince);
  useEffect(() => {
    if (since !== undefined) void loadRecentAchievements(userId, since);
  }, [userId, since]);
  const hasReview = useFeatureFlag('mobile_year_in_review');
  useEffect(() => {
    if (hasReview) void loadYearInReviewStat(userId);
  }, [userId, hasReview]);
}

function loadIfOpen(): void {
  if (isHomeTabOpen(currentStack())) void loadHome();
}

/**
 * Loads the data of the home tab, and reloads it when the member returns or the phone is online
 * again.
 */
export function useHomeData() {
  useEffect(
    () =>
      subscribeToStack((current, before) => {
        if (isHomeTabOpen(current) && !isHomeTabOpen(before)) void loadHome();
      }),
    [],
  );
  useOnResume(loadIfOpen);
  useEffect(() => subscribeToConnectivity((isOnline) => isOnline && loadIfOpen()), []);
  useFurtherData();
  const load = useLoad(loadHome);
  const [tries, setTries] = useState(0);
  const reload = () => {
    setTries(tries + 1);
    load.reload();
  };
  return { ...load, tries, reload };
}
