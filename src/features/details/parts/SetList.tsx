/*
 * Lists the planned sets of one movement as numbered rows, each with its goal and chips for its
 * modes. The movement is looked up in the store by the id in the first set, and decides for all
 * rows whether the label is per side.
 */
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { SetModeChips } from '#features/content/SetModeChips.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { SetModeKind } from '#models/activity/setModes.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { useFromStore } from '#store/appStore.ts';

/**
 * Turns the flags that are on into chip kinds, in the order written here. The property names
 * become the kinds, so `flex` is passed on as `kelvra`. A set with `warmUp` and `chains` on gives
 * the kinds `warmUp` and `chains`.
 */
const modesOf = ({ warmUp, flex, chains, eccentric, burnout, spotter }: WorkoutSet) =>
  Object.entries({ warmUp, kelvra: flex, chains, eccentric, burnout, spotter })
    .filter(([, isOn]) => isOn)
    .map(([kind]) => ({ kind: kind as SetModeKind }));

interface GoalProps {
  readonly set: WorkoutSet;
  readonly isTwoSided: boolean;
}

function Goal({ set, isTwoSided }: GoalProps) {
  const { prescribedReps, prescribedDuration = 0, movementSide = 'both' } = set;
  const { repsPerSide, secsPerSide } = detailsTexts;
  // Reps win if a set has both. The test is for undefined, so 0 reps still shows as reps, and a
  // set with neither shows 0 seconds.
  return prescribedReps === undefined ? (
    <StatValueWithLabel
      value={String(prescribedDuration)}
      label={isTwoSided ? secsPerSide(movementSide) : detailsTexts.secs}
    />
  ) : (
    <StatValueWithLabel
      value={String(prescribedReps)}
      label={isTwoSided ? repsPerSide(movementSide) : commonTexts.reps}
    />
  );
}

/** The planned sets of a movement, with their reps or duration. */
export function SetList({ sets }: { readonly sets: readonly WorkoutSet[] }) {
  // The outer default keeps an empty list from throwing here, the inner one covers a set without a
  // movement id.
  const [{ movementId = '' } = {}] = sets;
  const movement = useFromStore((state) => state.movements?.get(movementId));
  return (
    <Section title={detailsTexts.thisWorkout}>
      {sets.map((set, index) => {
        const modes = modesOf(set);
        const key = `e2e:set-${index + 1}`;
        const goal = (
          <span data-testid={`${key}-info`}>
            <Goal set={set} isTwoSided={movement?.isTwoSided ?? false} />
          </span>
        );
        return (
          <ListRow
            key={index}
            title={commonTexts.setNumber(index + 1)}
            trailing={set.dropSet ? commonTexts.liftToFailure : goal}
          >
            {modes.length > 0 && (
              <span data-testid={`${key}-tags`}>
                <SetModeChips modes={modes} />
              </span>
            )}
          </ListRow>
        );
      })}
    </Section>
  );
}
