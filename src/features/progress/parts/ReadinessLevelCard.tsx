import { detailsTexts } from '#l10n/details.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import css from './ReadinessLevelCard.module.css';

interface ReadinessLevelCardProps {
  /** 3 is the best. */
  readonly level: 1 | 2 | 3;
  readonly title: string;
  readonly advice: string;
  readonly muscles: readonly MuscleGroupUtilization[];
}

/** The muscles that are equally rested, and what the member could do with them. */
export const ReadinessLevelCard = ({ level, title, advice, muscles }: ReadinessLevelCardProps) => (
  <section className={css.card}>
    <h2 className={css.title}>
      {title}
      <span aria-hidden className={`${css.gauge} ${css[`level${level}`]}`}>
        {[1, 2, 3].map((bar) => (
          <i key={bar} className={bar <= level ? css.full : undefined} />
        ))}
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
