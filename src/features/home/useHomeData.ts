import { useEffect, useState } from 'react';
import { isSuccess } from '#api/request/answer.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { saveSeen } from '#features/profile/saveSeen.ts';
import { followNetworkConnection } from '#host/connectivity.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { appStore, useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { useMemberId } from '#store/member.ts';
import { selectRecentAchievementsSince } from '#store/selectors.ts';
import { sharedState } from '#store/sharedState.ts';
import { startSpan } from '#telemetry/spans.ts';
import { loadLatestCoachingCues } from './alerts/coachingCues.ts';
import { loadHomeData } from './homeData.ts';
import { loadRecentAchievements, loadYearInReviewStat } from './homeRequests.ts';

const isHomeTabOpen = ({ tabs }: Stack): boolean => tabs.current === 'home';

interface HomeUpdate {
  /**
   * The day of the last response for the home page. Undefined until the first one after the start.
   */
  readonly day?: string;
}

export const homeUpdate = sharedState({} as HomeUpdate, {
  received: (): HomeUpdate => ({ day: dayOf(now()) }),
});

/**
 * Saves that the member has hidden the leaderboard invitation, if the server doesn't have it yet.
 */
function saveHiddenInvitation(): void {
  const { leaderboardIntroTileHidden, userSettings } = appStore.getState();
  if (leaderboardIntroTileHidden && userSettings && !userSettings.hasSeenLeaderboardIntroTile)
    void saveSeen('hasSeenLeaderboardIntroTile');
}

/**
 * Loads the home page, and then the coaching cues of the latest workout, which is only known after
 * the first step.
 */
async function loadHome() {
  const end = startSpan('loadHomeData');
  const answers = await loadHomeData();
  if (answers.some(isSuccess)) homeUpdate.actions.received();
  saveHiddenInvitation();
  await loadLatestCoachingCues().catch(reportNonServerError); // the page also works without them
  end();
  return answers;
}

/** Loads data that is only needed if an earlier response or a feature flag says so. */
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

function loadIfInSight(): void {
  if (isHomeTabOpen(currentStack())) void loadHome();
}

/**
 * Loads the data of the home page, and reloads it when the member returns or the phone is online
 * again.
 */
export function useHomeData() {
  useEffect(
    () =>
      followStack((present, before) => {
        if (isHomeTabOpen(present) && !isHomeTabOpen(before)) void loadHome();
      }),
    [],
  );
  useOnResume(loadIfInSight);
  useEffect(() => followNetworkConnection((isOnline) => isOnline && loadIfInSight()), []);
  useFurtherData();
  const load = useLoad(loadHome);
  const [tries, setTries] = useState(0);
  const reload = () => {
    setTries(tries + 1);
    load.reload();
  };
  return { ...load, tries, reload };
}
