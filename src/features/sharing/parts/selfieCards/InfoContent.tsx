import { Trophy } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { activityFigures } from '#features/content/activityFigures.ts';
import { coachLine } from '#features/content/coachLine.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { progressTexts } from '#l10n/progress.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { computeProgramWorkoutOrdinal, isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { recordsOf } from '../../selfieCards.ts';
import css from './Content.module.css';
import { Figure } from './Figure.tsx';

interface ContentProps {
  readonly workout: WorkoutHistory;
}

export function InfoContent({ workout }: ContentProps) {
  const coaches = useFromStore((state) => state.coaches);
  const { targetArea, level, coachName, activityType, source = '' } = workout;
  const leading = coachLine(coachName, coaches?.values());
  const workoutNumber = computeProgramWorkoutOrdinal(workout);
  const facts = isFreeLift(workout)
    ? activityType === 'external' && capitalizeWords(source)
    : workoutFactsLine({ leading, targetArea, level, workoutNumber });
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

const recordNames = {
  work: progressTexts.prWork,
  strength: progressTexts.prStrength,
  power: progressTexts.prPower,
  volume: progressTexts.prVolume,
};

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
