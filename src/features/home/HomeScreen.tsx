/*
 * Builds the home page as a list of rows: homeRows picks the row names, and a lookup table turns
 * each name into an element. HomeScreen owns the load of the page and shares it through the
 * HomeLoad context, where the day area picks up its tries counter and reload function. Rows after
 * the first are held back until the store has enough to decide on them or the load has ended. The
 * calendar comes from the store, so it can show while a new request for the day is still running.
 */
import type { ReactElement } from 'react';
import { use, useDeferredValue } from 'react';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { AppBar } from '#design/screen/AppBar.tsx';
import { AsyncContent, PageSpinner } from '#design/screen/AsyncContent.tsx';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useDarkStatusBar } from '#design/screen/useDarkStatusBar.ts';
import { VisuallyHiddenHeading } from '#design/text/VisuallyHiddenHeading.tsx';
import { usePendingSelfies } from '#features/sharing/usePendingSelfies.ts';
import { shellTexts } from '#l10n/shell.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { AlertStrip } from './alerts/AlertStrip.tsx';
import { loadTodayTile } from './homeRequests.ts';
import type { HomeRow } from './homeRows.ts';
import { homeRows } from './homeRows.ts';
import css from './HomeScreen.module.css';
import { HomeActionButton } from './parts/HomeActionButton.tsx';
import { PromoCarousel } from './promos/PromoCarousel.tsx';
import { ArticleSpotlightRow } from './rows/ArticleSpotlightRow.tsx';
import { CoachesRow } from './rows/CoachesRow.tsx';
import { IntroductionVideosRow } from './rows/IntroductionVideosRow.tsx';
import { OnTheGoRow } from './rows/OnTheGoRow.tsx';
import { selectIsHomeDecided } from './selectors.ts';
import { welcomeMember } from './start/welcomeMember.ts';
import { AchievementsTile } from './tiles/AchievementsTile.tsx';
import { HomeLoad } from './tiles/HomeValue.tsx';
import { LeaderboardInvitationTile } from './tiles/LeaderboardInvitationTile.tsx';
import { LeaderboardTile } from './tiles/LeaderboardTile.tsx';
import { MonthlyReviewStreakTile } from './tiles/MonthlyReviewStreakTile.tsx';
import { MuscleReadinessTile } from './tiles/MuscleReadinessTile.tsx';
import { NewMemberChallengeTile } from './tiles/NewMemberChallengeTile.tsx';
import { ProgressTotalsGrid } from './tiles/ProgressTotalsGrid.tsx';
import { StrengthScoreHomeTile } from './tiles/StrengthScoreHomeTile.tsx';
import { TrainingGoalsTile } from './tiles/TrainingGoalsTile.tsx';
import { YearInReviewTile } from './tiles/YearInReviewTile.tsx';
import { TodayArea } from './today/TodayArea.tsx';
import { useHomeData } from './useHomeData.ts';

/**
 * The request needs only the member's ID. The second parameter takes the tries counter, so that
 * the counter can be among the arguments of the load without reaching the request.
 */
const loadDay = (userId: string, _tries: number) => loadTodayTile(userId);

function DayAndItsNeighbors({ today }: { readonly today: string }) {
  // Both values belong to the load of the whole page. The reload function is put into this area's
  // own load below, so a reload from here goes through the page and not just through this request.
  const { tries, reload } = use(HomeLoad);
  const load = useLoad(loadDay, useMemberId(), tries);
  const calendar = useFromStore((state) => state.homeCalendar);
  // If the member hasn't opened the app for a week, don't show the old days while the new ones
  // load.
  const isOutdated = calendar?.dailySchedules.every(({ dateString }) => dateString < today);
  // Date strings compare in calendar order. If today is 2027-03-10, a calendar that ends on
  // 2027-03-09 is held back while the load is busy, but one that reaches 2027-03-10 stays visible.
  // Once the load has ended, the stored calendar is passed on even if it is still outdated. A
  // calendar without days counts as outdated too, because every() is true for an empty list.
  return (
    <AsyncContent load={{ ...load, reload }} value={load.busy && isOutdated ? undefined : calendar}>
      {(known) => <TodayArea calendar={known} today={today} />}
    </AsyncContent>
  );
}

/**
 * The date is the key of the day area, so a new day mounts it afresh instead of keeping
 * yesterday's state. The status bar hook is called here and not in HomeScreen, which ties it to
 * the presence of this row.
 */
function Today() {
  useDarkStatusBar();
  const today = useToday();
  return (
    <div className={css.today}>
      <VisuallyHiddenHeading>{shellTexts.navTabSemantics('home')}</VisuallyHiddenHeading>
      <DayAndItsNeighbors key={today} today={today} />
    </div>
  );
}

/**
 * The elements are created once, when the module loads. React therefore gets the same object for a
 * row whenever HomeScreen renders again and can skip it unless its own state, store values or
 * context have changed. The Record type makes a row name without an element a compile error.
 */
const rowElements: Readonly<Record<HomeRow, ReactElement>> = {
  title: <AppBar title={shellTexts.navTabSemantics('home')} leftAction={null} />,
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
  articles: <ArticleSpotlightRow />,
  yearInReview: <YearInReviewTile />,
};

export function HomeScreen() {
  const home = useHomeData();
  usePendingSelfies(home.tries);
  const [, welcome] = useTask(welcomeMember, null);
  // Starts the welcome task once per mount. Nothing waits for its promise, so the rows don't
  // depend on its outcome.
  useOnMount(() => void welcome());
  const today = useToday();
  const rows = useFromStore((state) => homeRows(state, today));
  // The end of the load counts as a decision as well. Otherwise a load that ends without the data
  // that the selector looks for would leave the page with one row and a spinner.
  const isDecided = useFromStore(selectIsHomeDecided) || !home.busy;
  const shown = isDecided ? rows : rows.slice(0, 1);
  // Render the first rows without waiting for the others.
  const rendered = useDeferredValue(shown, shown.slice(0, 3));
  // Every row has its own boundary, so one that throws while rendering doesn't take the others
  // with it. The row name as key lets a row keep its state when others appear above it. The action
  // button is outside the list and is there even while the spinner shows.
  return (
    <main className={css.home}>
      <PullToRefresh loads={[home]} />
      <HomeLoad value={home}>
        {rendered.map((row) => (
          <ErrorBoundary key={row}>{rowElements[row]}</ErrorBoundary>
        ))}
      </HomeLoad>
      {!isDecided && <PageSpinner />}
      <div data-page-foot className={css.action}>
        <HomeActionButton />
      </div>
    </main>
  );
}
