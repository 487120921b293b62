import type { ReactElement } from 'react';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useDarkStatusBar } from '#design/screen/useDarkStatusBar.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { usePendingSelfies } from '#features/sharing/usePendingSelfies.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { AlertStrip } from './alerts/AlertStrip.tsx';
import { loadTodayTile } from './homeRequests.ts';
import type { HomeRow } from './homeRows.ts';
import { homeRows } from './homeRows.ts';
import css from './HomeScreen.module.css';
import { TodayArea } from './parts/TodayArea.tsx';
import { useToday } from './parts/useToday.ts';
import { PromoCarousel } from './promos/PromoCarousel.tsx';
import { CoachesRow } from './rows/CoachesRow.tsx';
import { IntroductionVideosRow } from './rows/IntroductionVideosRow.tsx';
import { OnTheGoRow } from './rows/OnTheGoRow.tsx';
import { AchievementsTile } from './tiles/AchievementsTile.tsx';
import { LeaderboardInvitationTile } from './tiles/LeaderboardInvitationTile.tsx';
import { LeaderboardTile } from './tiles/LeaderboardTile.tsx';
import { MonthlyReviewStreakTile } from './tiles/MonthlyReviewStreakTile.tsx';
import { MuscleReadinessTile } from './tiles/MuscleReadinessTile.tsx';
import { NewMemberChallengeTile } from './tiles/NewMemberChallengeTile.tsx';
import { ProgressTotalsGrid } from './tiles/ProgressTotalsGrid.tsx';
import { StrengthScoreHomeTile } from './tiles/StrengthScoreHomeTile.tsx';
import { TrainingGoalsTile } from './tiles/TrainingGoalsTile.tsx';
import { YearInReviewTile } from './tiles/YearInReviewTile.tsx';
import { useHomeData } from './useHomeData.ts';

function Today() {
  useDarkStatusBar();
  const today = useToday();
  const load = useLoad(loadTodayTile, useMemberId());
  const calendar = useFromStore((state) => state.homeCalendar);
  return (
    <div className={css.today}>
      <Loaded load={load} value={calendar}>
        {(known) => <TodayArea key={today} calendar={known} today={today} />}
      </Loaded>
    </div>
  );
}

const drawings: Readonly<Record<HomeRow, ReactElement>> = {
  today: <Today />,
  alerts: <AlertStrip />,
  introductionVideos: <IntroductionVideosRow />,
  promos: <PromoCarousel />,
  onTheGoWorkouts: <OnTheGoRow />,
  coaches: <CoachesRow />,
  newMemberChallenge: <NewMemberChallengeTile />,
  trainingGoals: <TrainingGoalsTile />,
  monthlyReviewAndStreak: <MonthlyReviewStreakTile />,
  strengthScore: <StrengthScoreHomeTile />,
  muscleReadiness: <MuscleReadinessTile />,
  achievements: <AchievementsTile />,
  leaderboardInvitation: <LeaderboardInvitationTile />,
  leaderboard: <LeaderboardTile />,
  progressTotals: <ProgressTotalsGrid />,
  articles: <></>,
  yearInReview: <YearInReviewTile />,
};

export function HomeScreen() {
  usePendingSelfies();
  const home = useHomeData();
  const today = useToday();
  const rows = useFromStore((state) => homeRows(state, today));
  return (
    <main className={css.home}>
      <PullToRefresh loads={[home]} />
      {rows.map((row) => (
        <ErrorBoundary key={row}>{drawings[row]}</ErrorBoundary>
      ))}
    </main>
  );
}
