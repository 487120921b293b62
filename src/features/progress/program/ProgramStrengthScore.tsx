/*
 * Draws the strength scores that fall within the time of a program. The request fills the store,
 * the chart reads the all-time history from there, and a filter cuts it to the time between the
 * start and end of the enrollment. Too few scores give a text instead of a line.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { progressTexts } from '#l10n/progress.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { now } from '#models/kernel/dateTime.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadStrengthScores } from '../progressRequests.ts';
import { StrengthScoreLine } from '../StrengthScoreLine.tsx';
import css from './ProgramSummary.module.css';
import { isFinished } from './programVolume.ts';

/** Minimum number of scores for a chart. */
const FEWEST = 3;

/** The history of the member's strength score during a program. */
export function ProgramStrengthScore({ enrollment }: { readonly enrollment: ProgramEnrollment }) {
  const load = useLoad(loadStrengthScores, useMemberId());
  const all = useFromStore((state) => state.strengthScoreActivityAllTime);
  const { startTimestamp, endTimestamp } = enrollment;
  // A program that still runs is open up to the present moment. A finished one without an end
  // timestamp falls back to its start, which leaves hardly any scores.
  const end = isFinished(enrollment) ? (endTimestamp ?? startTimestamp) : now();
  return (
    <section className={css.chart}>
      <h2 className={css.label}>{progressTexts.totalStrengthScore}</h2>
      <AsyncContent load={load} value={all && { all }}>
        {(known) => {
          // Both ends of the range are included, and scores of 0 are dropped before counting. With
          // two scores left, the chart gets an empty list and shows its text.
          const scores = known.all.filter(
            ({ overall, activityTime }) =>
              overall > 0 && activityTime >= startTimestamp && activityTime <= end,
          );
          return (
            <div data-testid={`e2e:strength-score-activity-${enrollment.id}-line-chart`}>
              <StrengthScoreLine
                scores={scores.length < FEWEST ? [] : scores}
                height={200}
                emptyText={progressTexts.programStrengthScoreMinimumUnmet}
              />
            </div>
          );
        }}
      </AsyncContent>
    </section>
  );
}
