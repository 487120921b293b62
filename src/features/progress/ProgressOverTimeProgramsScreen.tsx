/*
 * Shows totals for the member's programs, the program they are enrolled in, and a paged list of
 * their programs. Two requests feed the page: the statistics fill the figures at the top, and the
 * pages fill the list. The list is nested in the content that waits for the totals, so it appears
 * only after them. Both requests use the same member id, and the values themselves are read from
 * the store.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { ProgramSubscription } from '#models/catalogue/program.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { ProgramRow } from './parts/ProgramRow.tsx';
import { ProgressPage } from './parts/ProgressPage.tsx';
import css from './ProgressOverTimeProgramsScreen.module.css';
import { loadStatistics, programSummaryPages } from './progressRequests.ts';
import { sharePrograms } from './shareTotals.tsx';

/** Returns a text such as "7/11/26 | 9/12 workouts". */
function factsOf({ endTimestamp, workoutCount = 0, workoutGoalCount = 0 }: ProgramSubscription) {
  // Missing counts read as 0: 9 workouts without a goal give "9/0 workouts". The date and the bar
  // appear only if there is an end timestamp.
  const workouts = `${workoutCount}/${workoutGoalCount} ${commonTexts.workouts.toLowerCase()}`;
  return endTimestamp === undefined
    ? workouts
    : `${formatDate(endTimestamp, 'M/d/yy')} | ${workouts}`;
}

/**
 * Takes the place of the list when no program is left to show, and leads to the explore tab.
 */
const NoPrograms = () => (
  <EmptyState title={progressTexts.noProgramsCompleted} subtitle={progressTexts.enrollInProgram}>
    <AppButton
      label={commonTexts.explore}
      cta={{ buttonText: commonTexts.explore, destination: commonTexts.explore }}
      onTap={() => openHomeTab('explore')}
    />
  </EmptyState>
);

/** The member's programs, with their total volume and workouts. */
export function ProgressOverTimeProgramsScreen() {
  const userId = useMemberId();
  const load = useLoad(loadStatistics, userId);
  const pages = usePagination(programSummaryPages, userId);
  // Covers the pages only. The statistics are reloaded by `reloadAll` or by pulling to refresh,
  // which gets both loads.
  useReloadWhenStale(pages, 'workouts');
  // Replaces the `reload` of the statistics in the `AsyncContent` below. A reload from there thus
  // also renews the pages, whose own list isn't mounted while the totals are missing.
  const reloadAll = () => {
    load.reload();
    pages.reload();
  };
  const statistic = useFromStore((state) => state.statistics?.get('programs'));
  // Narrows the statistic by its `$`, so that the program totals can be read. While it is
  // undefined, the page has no figure and can't be shared.
  const totals = statistic?.$ === 'StatisticPrograms' ? statistic : undefined;
  // Undefined as long as the store has no entry for this member, which the list can tell from an
  // empty array. Below, programs with a `workoutCount` of exactly 0 are left out. One without a
  // count stays, and `factsOf` shows it with 0.
  const all = useFromStore((state) => state.programSummaries?.get(userId));
  // The selector runs only if the member is enrolled. Otherwise the section for the current
  // program, heading included, is left out.
  const current = useFromStore((state) =>
    state.enrolledInProgram ? selectCurrentEnrollment(state) : undefined,
  );
  return (
    <ProgressPage
      caption={homeTexts.totalPrograms('titleCase')}
      figure={totals?.total}
      share={totals && (() => sharePrograms(totals))}
    >
      <PullToRefresh loads={[load, pages]} />
      <AsyncContent load={{ ...load, reload: reloadAll }} value={totals}>
        {({ totalProgramVolume, totalProgramWorkouts }) => (
          <>
            <h2 className={css.stats}>{progressTexts.stats}</h2>
            <div className={css.figures}>
              <StatValueWithLabel
                value={formatWholeNumber(totalProgramVolume)}
                label={progressTexts.totalProgramVolume}
              />
              <StatValueWithLabel
                value={formatWholeNumber(totalProgramWorkouts)}
                label={progressTexts.totalProgramWorkouts}
              />
            </div>
            {current && (
              <>
                <h2 className={css.heading}>{progressTexts.currentProgram}</h2>
                <ProgramRow
                  program={current}
                  fact={progressTexts.joinedOn(formatDate(current.startTimestamp, 'M/d/y'))}
                />
              </>
            )}
            <h2 className={css.heading}>{progressTexts.yourPrograms}</h2>
            <PagedList
              pages={pages}
              items={all?.filter(({ workoutCount }) => workoutCount !== 0)}
              empty={<NoPrograms />}
            >
              {(program) => (
                <ProgramRow
                  key={program.id ?? program.programId}
                  program={program}
                  fact={factsOf(program)}
                />
              )}
            </PagedList>
          </>
        )}
      </AsyncContent>
    </ProgressPage>
  );
}
