import { TabsView } from '#design/choices/TabsView.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import { isLine } from '#models/progress/strengthScoreValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { selectCurrentStrengthScores, selectIsClinicAccount } from '#store/selectors.ts';
import { AboutStrengthScore } from './parts/AboutStrengthScore.tsx';
import { ProgressPage, ProgressSection } from './parts/ProgressPage.tsx';
import css from './parts/StrengthScore.module.css';
import { StrengthScoreBenchmark } from './parts/StrengthScoreBenchmark.tsx';
import { StrengthScoreChart } from './parts/StrengthScoreChart.tsx';
import { StrengthScoreRegions } from './parts/StrengthScoreRegions.tsx';
import { loadStrengthScores } from './progressRequests.ts';
import { shareStrengthScore } from './shareStrengthScore.tsx';

const ranges = [progressTexts.allTime, progressTexts.past6Months, progressTexts.pastMonth];

/**
 * Returns the scores of all time, of the last six months and of the last month. Undefined until all
 * have loaded.
 */
const selectScoreHistories = createMemoizedSelector(
  (state): readonly (readonly StrengthScoreActivity[])[] | undefined => {
    const histories = [
      state.strengthScoreUniqueActivityAllTime,
      state.strengthScoreActivityPast6Months,
      state.strengthScoreActivityPastMonth,
    ];
    return histories.every((one) => one !== undefined) ? histories : undefined;
  },
);

/** The member's strength score, its history, and a comparison with other members. */
export function ProgressOverTimeStrengthScoreScreen() {
  const load = useLoad(loadStrengthScores, useMemberId());
  useReloadWhenStale(load, 'workouts');
  const isClinic = useFromStore(selectIsClinicAccount);
  const allTime = useFromStore((state) => state.strengthScoreUniqueActivityAllTime);
  const histories = useFromStore(selectScoreHistories);
  const overall = useFromStore((state) => selectCurrentStrengthScores(state)?.get('overall'));
  const isScored = !isClinic && allTime !== undefined && allTime.length > 0;
  const isWithout = isClinic || allTime?.length === 0;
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
          <StrengthScoreChart scores={[]} />
        ) : (
          <AsyncContent
            load={load}
            value={histories}
            height={326}
            empty={<LoadStatus load={load} />}
          >
            {(known) => (
              <div className={css.tabs}>
                <TabsView
                  hasMoreBelow
                  spacing="between"
                  tabs={known.map((scores, index) => ({
                    name: ranges[index]!,
                    page: (
                      <div className={css.tabPage}>
                        <StrengthScoreChart scores={scores} canChooseRegion={known.some(isLine)} />
                      </div>
                    ),
                  }))}
                />
              </div>
            )}
          </AsyncContent>
        )}
        {!isWithout && <p className={css.tip}>{progressTexts.genericStrengthScoreTip}</p>}
        <StrengthScoreRegions />
      </ProgressSection>
      {!isClinic && <StrengthScoreBenchmark load={load} />}
      {isScored && <AboutStrengthScore />}
    </ProgressPage>
  );
}
