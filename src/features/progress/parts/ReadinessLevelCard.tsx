/*
 * Renders a titled card for one readiness level, with its advice and the names of the muscles that
 * are at this level.
 */
import { ReadinessBars } from '#design/figures/ReadinessBars.tsx';
import { detailsTexts } from '#l10n/details.ts';
import type { MuscleGroupUtilization, Readiness } from '#models/progress/muscles.ts';
import css from './ReadinessLevelCard.module.css';

interface ReadinessLevelCardProps {
  /**
   * Drawn as bars that are hidden from screen readers, so the title has to express the level in
   * words.
   */
  readonly readiness: Readiness;
  readonly title: string;
  readonly advice: string;
  /**
   * Each muscle group may occur only once, as it is the React key of its item.
   */
  readonly muscles: readonly MuscleGroupUtilization[];
}

/** The muscles with the same readiness, and advice for their training. */
export const ReadinessLevelCard = ({
  readiness,
  title,
  advice,
  muscles,
}: ReadinessLevelCardProps) => (
  <section className={css.card}>
    <h2 className={css.title}>
      {title}
      <span aria-hidden>
        <ReadinessBars readiness={readiness} />
      </span>
    </h2>
    <p className={css.advice}>{advice}</p>
    <ul className={css.muscles}>
      {muscles.map(({ muscleGroup }) => (
        <li key={muscleGroup} className={css.muscle}>
          {detailsTexts.muscleGroups(muscleGroup)}
        </li>
      ))}
    </ul>
  </section>
);
