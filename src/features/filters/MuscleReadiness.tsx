/*
 * Draws the readiness of a muscle group from the percentage in the store, and a legend that
 * explains the three states.
 */
import { ReadinessBars, readinessLabel } from '#design/figures/ReadinessBars.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import { readinessOf } from '#models/progress/muscles.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './MuscleReadiness.module.css';

/** Shows the readiness of a muscle group. */
export function MuscleReadiness({ name }: { readonly name: string | undefined }) {
  // Undefined if the store has no readiness data or no entry for the group. A percentage of 0 is a
  // real value, so the check below compares with undefined.
  const percent = useFromStore(
    ({ muscleReadiness }) =>
      muscleReadiness?.find(({ muscleGroup }) => muscleGroup === MuscleGroup.read(name))?.value,
  );
  return <ReadinessBars readiness={percent === undefined ? undefined : readinessOf(percent)} />;
}

/**
 * The list of bars is hidden from screen readers, which get the description alone.
 */
export const MuscleReadinessLegend = () => (
  <div className={css.legend}>
    <p>{browseTexts.muscleReadinessDescription}</p>
    <ul aria-hidden className={css.states}>
      {(['fatigued', 'recovering', 'ready'] as const).map((state) => (
        <li key={state}>
          <ReadinessBars readiness={state} />
          {readinessLabel(state)}
        </li>
      ))}
    </ul>
  </div>
);
