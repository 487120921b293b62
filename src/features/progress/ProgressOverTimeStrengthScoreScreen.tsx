/*
 * Shows the strength score with its history over three ranges, its regions and a benchmark, or an
 * explanation for those without a score. The account type and the all-time history decide between
 * these variants. While neither settles it and no overall score is known, only the load status
 * shows. One load is shared by the status, the charts and the benchmark, and the scores come from
 * the store.
 */
import { TabsView } from '#design/choices/TabsView.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { isLine } from '#models/progress/strengthScoreValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectCurrentStrengthScores, selectIsClinicAccount } from '#store/selectors.ts';
import { AboutStrengthScore } from './parts/AboutStrengthScore.tsx';
import { ProgressPage, ProgressSection } from './parts/ProgressPage.tsx';
import css from './parts/StrengthScore.module.css';
import { StrengthScoreBenchmark } from './parts/StrengthScoreBenchmark.tsx';
import { StrengthScoreChart } from './parts/StrengthScoreChart.tsx';
import { StrengthScoreRegions } from './parts/StrengthScoreRegions.tsx';
import { loadStrengthScores } from './progressRequests.ts';
import { shareStrengthScore } from './shareStrengthScore.tsx';
import { StrengthScoreLine } from './StrengthScoreLine.tsx';

/**
 * The names of the tabs, matched by index with `histories` in the component. Change the order or
 * length of both together.
 */
const ranges = [progressTexts.allTime, progressTexts.past6Months, progressTexts.pastMonth];

/** The member's strength score, its history, and a comparison with other members. */
export function ProgressOverTimeStrengthScoreScreen() {
  const load = useLoad(loadStrengthScores, useMemberId());
  useReloadWhenStale(load, 'workouts');
  const isClinic = useFromStore(selectIsClinicAccount);
  const allTime = useFromStore((state) => state.strengthScoreUniqueActivityAllTime);
  const past6Months = useFromStore((state) => state.strengthScoreActivityPast6Months);
  const pastMonth = useFromStore((state) => state.strengthScoreActivityPastMonth);
  // The order must match `ranges`. All tabs share one answer on choosing a region: it is allowed
  // as soon as one history is still unknown or passes `isLine`.
  const histories = [allTime, past6Months, pastMonth];
  // Can be known before the history is, and then lets the page appear without waiting for it.
  const overall = useFromStore((state) => selectCurrentStrengthScores(state)?.get('overall'));
  // Not the opposite of `isWithout`. With three all-time scores only `isScored` is true, with an
  // empty history only `isWithout`, and with an unknown history neither, unless it is a clinic
  // account, which is `isWithout` in any case.
  const isScored = !isClinic && allTime !== undefined && allTime.length > 0;
  const isWithout = isClinic || allTime?.length === 0;
  // Members without a score see another page, so wait until it is known which one.
  if (!isClinic && !allTime && overall?.score === undefined)
    return (
      <ProgressPage caption={commonTexts.strengthScore} figure={undefined}>
        <LoadStatus load={load} />
      </ProgressPage>
    );
  // An unknown history can get here if the overall score is known. The tabs then show, but there
  // is no share action and no explanation at the bottom yet.
  return (
    <ProgressPage
      caption={commonTexts.strengthScore}
      figure={overall?.score}
      header={
        isWithout ? <p className={css.question}>{progressTexts.whatIsStrengthScore}</p> : undefined
      }
      share={isScored ? shareStrengthScore : undefined}
      contentTestKey="StrengthScoreScreen"
    >
      {isWithout && <AboutStrengthScore />}
      <ProgressSection title={progressTexts.overview}>
        {isWithout ? (
          <StrengthScoreLine scores={[]} height={200} />
        ) : (
          <div className={css.tabs}>
            <TabsView
              hasMoreBelow
              spacing="between"
              tabs={histories.map((scores, index) => ({
                name: ranges[index]!,
                page: (
                  <div className={css.tabPage}>
                    <StrengthScoreChart
                      load={load}
                      scores={scores}
                      canChooseRegion={histories.some((known) => !known || isLine(known))}
                    />
                  </div>
                ),
              }))}
            />
          </div>
        )}
        {!isWithout && <p className={css.tip}>{progressTexts.genericStrengthScoreTip}</p>}
        <StrengthScoreRegions />
      </ProgressSection>
      {!isClinic && <StrengthScoreBenchmark load={load} />}
      {isScored && <AboutStrengthScore />}
    </ProgressPage>
  );
}
