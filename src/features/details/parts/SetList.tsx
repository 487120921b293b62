import { ListRow } from '#design/rows/ListRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatSetDuration } from '#l10n/setTexts.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';

function goalOf({ prescribedReps, prescribedDuration = 0 }: WorkoutSet): string {
  return prescribedReps === undefined
    ? formatSetDuration(prescribedDuration)
    : builderTexts.numReps(prescribedReps);
}

/** What a workout asks for in each round of a movement. */
export const SetList = ({ sets }: { readonly sets: readonly WorkoutSet[] }) => (
  <Section title={detailsTexts.thisWorkout}>
    {sets.map((set, at) => (
      <ListRow
        key={at}
        size="small"
        title={commonTexts.setNumber(at + 1)}
        facts={[
          set.warmUp ? commonTexts.warmUp : undefined,
          set.dropSet ? commonTexts.dropSet : undefined,
        ]}
        trailing={goalOf(set)}
      />
    ))}
  </Section>
);
