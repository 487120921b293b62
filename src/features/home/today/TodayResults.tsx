import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import type { TileWorkoutSummaryData } from '#models/catalogue/tile.ts';
import { todayFigures } from './todayFigures.ts';
import css from './TodayResults.module.css';

/** The results of a workout: its statistics, and the muscles that it trained. */
export const TodayResults = ({ summary }: { readonly summary: TileWorkoutSummaryData }) => (
  <div className={css.results}>
    <dl className={css.figures}>
      {todayFigures(summary).map(({ label, value }) => (
        <div key={label} className={css.figure}>
          <dt className={css.label}>{label}</dt>
          <dd className={css.value}>{value}</dd>
        </div>
      ))}
    </dl>
    {summary.muscleUtilization && (
      <div className={css.muscles}>
        <MuscleMapPair muscles={summary.muscleUtilization} />
      </div>
    )}
  </div>
);
