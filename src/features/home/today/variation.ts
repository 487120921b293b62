import { createContext, useContext, useState } from 'react';
import { isPlannedTileKind } from '#features/programs/schedule/scheduleTiles.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { Calendar } from '#models/schedule/calendar.ts';
import { dropEntry, putEntry } from '#store/changes/maps.ts';

// An adjustable program offers each workout in several forms: its variations, one for each level and
// duration. What the member chooses for one workout holds for the whole program, unless that workout
// was planned by itself.

type ItemIds = readonly string[];

/** A variation that the member has chosen in place of what the calendar says. */
interface Choice {
  readonly insteadOf: string;
  readonly variation: ProgramWorkout;
  /** The last that the server has accepted. */
  readonly saved?: ProgramWorkout | undefined;
}
type Choices = ReadonlyMap<string, Choice>;

interface Adjustment {
  /** How the member's program is adjusted, as the calendar has it. */
  readonly itemIds: ItemIds | undefined;
  /** By the sign-up of the workout, or by `PROGRAM`. */
  readonly choices: Choices;
  readonly change: (step: (before: Choices) => Choices) => void;
}

const PROGRAM = 'program';

const variationsOf = ({ programWorkoutsData }: ContentTile): readonly ProgramWorkout[] =>
  programWorkoutsData?.programWorkoutVariations ?? [];

const presentVariation = (tile: ContentTile): ProgramWorkout | undefined =>
  variationsOf(tile).find(({ id }) => id === tile.programWorkoutsData?.programWorkoutId);

const hasItems = (ids: ItemIds | undefined) => (variation: ProgramWorkout) =>
  ids !== undefined && String(variation.adjustmentItemIds) === String(ids);

/** What has been done keeps the form that it was done in. */
function adjustmentOf({ dailySchedules }: Calendar): ItemIds | undefined {
  const tile = dailySchedules
    .flatMap(({ tiles }) => tiles.filter(isPlannedTileKind))
    .find(
      ({ programWorkoutsData: program }) =>
        program?.programEnrollmentId !== undefined && program.isAdjustable,
    );
  return tile && presentVariation(tile)?.adjustmentItemIds;
}

export const AdjustmentContext = createContext<Adjustment>({
  itemIds: undefined,
  choices: new Map(),
  change: () => {},
});

/** What all days share, so that a choice is still there when the member comes back to its day. */
export function useAdjustment(calendar: Calendar): Adjustment {
  const [choices, change] = useState<Choices>(new Map());
  return { itemIds: adjustmentOf(calendar), choices, change };
}

const withChoice = (choices: Choices, scope: string, choice: Choice): Choices => {
  const last = choices.get(scope);
  const saved = last?.insteadOf === choice.insteadOf ? last.saved : undefined;
  return putEntry(choices, scope, { ...choice, saved });
};

/** What the server refuses gives way to what it had accepted, unless the member has chosen again. */
function withAnswer(choices: Choices, scope: string, variation: ProgramWorkout, isSaved: boolean) {
  const choice = choices.get(scope);
  if (!choice) return choices;
  if (isSaved) return putEntry(choices, scope, { ...choice, saved: variation });
  if (choice.variation !== variation) return choices;
  return choice.saved
    ? putEntry(choices, scope, { ...choice, variation: choice.saved })
    : dropEntry(choices, scope);
}

export interface VariationChoice {
  /** The form in which the workout will be done. */
  readonly variation: ProgramWorkout | undefined;
  readonly variations: readonly ProgramWorkout[];
  readonly choose: (variation: ProgramWorkout) => void;
  /** Tells whether the server has accepted a choice. */
  readonly settle: (variation: ProgramWorkout, isSaved: boolean) => void;
}

export function useVariation(tile: ContentTile): VariationChoice {
  const { itemIds, choices, change } = useContext(AdjustmentContext);
  const variations = variationsOf(tile);
  const own = tile.workoutSignupId === undefined ? undefined : presentVariation(tile);
  const scope = tile.workoutSignupId ?? PROGRAM;
  const insteadOf = String(own?.id ?? itemIds);

  // Once the calendar says something else, it is newer than the choice.
  const choice = choices.get(scope);
  const chosen = choice?.insteadOf === insteadOf ? choice.variation : own;
  return {
    variation:
      variations.find(({ id }) => id === chosen?.id) ??
      variations.find(hasItems(chosen?.adjustmentItemIds ?? itemIds)),
    variations,
    choose: (variation) => change((before) => withChoice(before, scope, { insteadOf, variation })),
    settle: (variation, isSaved) =>
      change((before) => withAnswer(before, scope, variation, isSaved)),
  };
}
