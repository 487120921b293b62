/*
 * Draws a front and a back view of a body as two SVG images, and names the muscles in a label for
 * screen readers. `MuscleMapPair` settles the mode and the gender, then passes them with the same
 * list of muscles to one `Side` per view. Each side looks up its own shapes in that list, so
 * muscles of the other view are simply not found there.
 */
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatPercent } from '#l10n/format.ts';
import type { Gender } from '#models/account/userInfo.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import { readinessOf } from '#models/progress/muscles.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { adaptToGender } from './bodyForm.ts';
import css from './MuscleMapPair.module.css';
import { backMuscles, body, frontMuscles, head } from './muscleShapes.ts';

interface MuscleMapPairProps {
  /** Effort of each muscle in percent of the hardest-working one, or its readiness in percent. */
  readonly muscles: readonly MuscleGroupUtilization[];
  readonly mode?: 'utilization' | 'readiness' | undefined;
  /** Gender of the drawn body. Defaults to the signed-in member's. */
  readonly gender?: Gender | undefined;
  /** Name of the parent for the test key, such as "movement-banner". */
  readonly place?: string | undefined;
}

interface SideProps extends MuscleMapPairProps {
  readonly shapes: Readonly<Record<string, string>>;
}

function Side({ shapes, muscles, mode, gender }: SideProps) {
  // If a muscle group occurs twice, the last value wins.
  const values = new Map<string, number>(
    muscles.map(({ muscleGroup, value }) => [muscleGroup, value]),
  );
  const renderMuscle = ([muscle, path]: [string, string]) => {
    const value = values.get(muscle);
    const shape = adaptToGender(path, gender);
    // Effort sets the opacity: 0 gives 0.15, 50 gives 0.575 and 100 gives 1. A muscle without a
    // value is drawn like 0. In readiness mode it isn't drawn at all, which leaves the plain body
    // visible.
    if (mode === 'utilization')
      return <path key={muscle} d={shape} opacity={0.15 + 0.0085 * (value ?? 0)} />;
    return (
      value !== undefined && <path key={muscle} d={shape} className={css[readinessOf(value)]} />
    );
  };
  // The shapes cover one half of the body. The other half is the same drawing mirrored by the
  // matrix, which turns x into 150 - x, so that 60 becomes 90 and the middle at 75 stays in place.
  const half = (
    <>
      <path d={adaptToGender(head, gender)} className={css.head} />
      <path d={adaptToGender(body, gender)} className={css.body} />
      {Object.entries(shapes).map(renderMuscle)}
    </>
  );
  return (
    <svg viewBox="0 0 150 430" aria-hidden>
      {half}
      <g transform="matrix(-1 0 0 1 150 0)">{half}</g>
    </svg>
  );
}

/**
 * A body from the front and from behind. Muscles are highlighted by their effort, or colored by
 * their readiness.
 */
export function MuscleMapPair({
  muscles,
  mode = 'utilization',
  gender,
  place,
}: MuscleMapPairProps) {
  const own = useFromStore((state) => selectSignedInMember(state)?.gender);
  // Stays undefined if neither gender is known. The neutral body is then drawn, and the test key
  // has no gender.
  const shown = gender ?? own;
  const subject = mode === 'readiness' ? commonTexts.muscleReadiness : commonTexts.targetMuscles;
  // Names the muscles with the highest values first. `toSorted` copies the list, which belongs to
  // the caller.
  const names = muscles
    .toSorted((one, other) => other.value - one.value)
    .map(({ muscleGroup, value }) => {
      const name = detailsTexts.muscleGroups(muscleGroup);
      return mode === 'readiness' ? `${name} ${formatPercent(value)}` : name;
    });
  return (
    <figure
      aria-label={names.length > 0 ? `${subject}: ${names.join(', ')}` : subject}
      data-testid={place && `e2e:${place}-${shown ? `${shown}-` : ''}muscle-view`}
      className={css.pair}
    >
      <Side shapes={frontMuscles} muscles={muscles} mode={mode} gender={shown} />
      <Side shapes={backMuscles} muscles={muscles} mode={mode} gender={shown} />
    </figure>
  );
}
