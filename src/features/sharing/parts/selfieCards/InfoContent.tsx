/*
 * Renders two contents for a workout: its title, facts and figures, or a trophy with the names of
 * its personal records.
 */
import { Trophy } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { activityFigures } from '#features/content/activityFigures.ts';
import { progressTexts } from '#l10n/progress.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useHistoryFacts } from '../../cards/useHistoryFacts.ts';
import { recordsOf } from '../../selfieCards.ts';
import css from './Content.module.css';
import { Figure } from './Figure.tsx';

interface ContentProps {
  readonly workout: WorkoutHistory;
}

/**
 * The figures are keyed by label, so two figures of one workout must not share a label.
 */
export function InfoContent({ workout }: ContentProps) {
  const facts = useHistoryFacts(workout);
  return (
    <div className={css.column}>
      <h2 className={css.title}>{workoutHistoryDisplayTitle(workout)}</h2>
      {facts && <p className={css.facts}>{facts}</p>}
      <div className={css.figures}>
        {activityFigures(workout).map((figure) => (
          <Figure key={figure.label} {...figure} />
        ))}
      </div>
    </div>
  );
}

/**
 * Maps the kinds from recordsOf to display names. As recordsOf removes duplicates, one set with
 * work and power and another with work give two items, not three.
 */
const recordNames = {
  work: progressTexts.prWork,
  strength: progressTexts.prStrength,
  power: progressTexts.prPower,
  volume: progressTexts.prVolume,
};

/**
 * Without records, the trophy would come with an empty list; selfieCardsFor leaves out 'prs' in
 * that case, by the same recordsOf.
 */
export const RecordsContent = ({ workout }: ContentProps) => (
  <div className={css.records}>
    <span className={css.badge}>
      <Icon of={Trophy} size={84} />
    </span>
    <ul className={css.names}>
      {recordsOf(workout).map((kind) => (
        <li key={kind}>{recordNames[kind]}</li>
      ))}
    </ul>
  </div>
);
