import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import css from './MuscleMapPair.module.css';
import { backMuscles, body, frontMuscles, head } from './muscleShapes.ts';

interface MuscleMapPairProps {
  /** How hard each muscle works, in percent of the hardest one. */
  readonly muscles: readonly MuscleGroupUtilization[];
}

interface SideProps extends MuscleMapPairProps {
  readonly shapes: Readonly<Record<string, string>>;
}

function Side({ shapes, muscles }: SideProps) {
  const efforts = new Map<string, number>(
    muscles.map(({ muscleGroup, value }) => [muscleGroup, value]),
  );
  const half = (
    <>
      <path d={head} className={css.head} />
      <path d={body} className={css.body} />
      {Object.entries(shapes).map(([muscle, shape]) => (
        <path key={muscle} d={shape} opacity={0.15 + 0.0085 * (efforts.get(muscle) ?? 0)} />
      ))}
    </>
  );
  return (
    <svg viewBox="0 0 150 430" aria-hidden>
      {half}
      <g transform="matrix(-1 0 0 1 150 0)">{half}</g>
    </svg>
  );
}

/** A body from the front and from behind; the harder a muscle works, the more it stands out. */
export function MuscleMapPair({ muscles }: MuscleMapPairProps) {
  const names = muscles
    .toSorted((one, other) => other.value - one.value)
    .map(({ muscleGroup }) => detailsTexts.muscleGroups(muscleGroup));
  return (
    <figure aria-label={`${commonTexts.targetMuscles}: ${names.join(', ')}`} className={css.pair}>
      <Side shapes={frontMuscles} muscles={muscles} />
      <Side shapes={backMuscles} muscles={muscles} />
    </figure>
  );
}
