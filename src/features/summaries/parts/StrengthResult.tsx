/*
 * Shows the overall strength score as a headline, a link to the score's progress screen, and a
 * table with the upper, core and lower scores. The score is looked up in the store by the activity
 * id, so the component needs no other data from its caller.
 */
import { ChevronRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatScore } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './Summary.module.css';

/** The strength score. Only shown for workouts that measured it. */
export function StrengthResult({ workoutActivityId }: { readonly workoutActivityId: string }) {
  // The map is keyed by the id of the workout activity, not by that of the workout, since the same
  // workout can be done repeatedly with different scores.
  const score = useFromStore((state) =>
    state.workoutActivityToStrengthScore?.get(workoutActivityId),
  );
  // Covers both a store without any scores and a workout without one. The check looks at the whole
  // score object, so an overall score of 0 would still be shown.
  if (!score) return null;
  const { overall, upper, core, lower } = score;
  return (
    <section className={css.strength}>
      <p className={css.score}>{formatScore(overall)}</p>
      <Tappable
        cta={{
          buttonText: capitalizeWords(summariesTexts.yourStrengthScore.toLowerCase()),
          screenTab: progressTexts.overview,
          destination: 'Progress Over Time: Strength Scores',
        }}
        onTap={() => goTo('progressOverTimeStrengthScore', {})}
        className={css.scoreLink}
      >
        {summariesTexts.yourStrengthScore}
        <Icon of={ChevronRight} size={16} />
      </Tappable>
      <p className={css.explanation}>{summariesTexts.yourStrengthScoreDescription}</p>
      <div className={css.edge}>
        <StatsTable
          sections={[
            {
              rows: [
                { kind: 'number', label: commonTexts.targetArea('upper'), value: upper },
                { kind: 'number', label: commonTexts.targetArea('core'), value: core },
                { kind: 'number', label: commonTexts.targetArea('lower'), value: lower },
              ],
            },
          ]}
        />
      </div>
    </section>
  );
}
