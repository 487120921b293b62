import { createContext, useContext, useState } from 'react';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { Calendar } from '#models/schedule/calendar.ts';

// An adjustable program offers each workout in several forms: its variations, one for each level and
// duration. What the member chooses for one workout holds for the whole program, unless that workout
// was planned by itself.

type ItemIds = readonly string[];

interface Adjustment {
  readonly itemIds: ItemIds | undefined;
  readonly chooseItemIds: (itemIds: ItemIds | undefined) => void;
}

const variationsOf = ({ programWorkoutsData }: ContentTile): readonly ProgramWorkout[] =>
  programWorkoutsData?.programWorkoutVariations ?? [];

const presentVariation = (tile: ContentTile): ProgramWorkout | undefined =>
  variationsOf(tile).find(({ id }) => id === tile.programWorkoutsData?.programWorkoutId);

const hasItems = (ids: ItemIds | undefined) => (variation: ProgramWorkout) =>
  ids !== undefined && String(variation.adjustmentItemIds) === String(ids);

/** How the calendar's program is adjusted, as the server knows it. */
function adjustmentOf({ dailySchedules }: Calendar): ItemIds | undefined {
  const tile = dailySchedules
    .flatMap(({ tiles }) => tiles)
    .find(
      ({ programWorkoutsData: program }) =>
        program?.programEnrollmentId !== undefined && program.isAdjustable,
    );
  return tile && presentVariation(tile)?.adjustmentItemIds;
}

export const AdjustmentContext = createContext<Adjustment>({
  itemIds: undefined,
  chooseItemIds: () => {},
});

/** The adjustment that all tiles share. What the server says anew replaces what the member chose. */
export function useAdjustment(calendar: Calendar): Adjustment {
  const known = adjustmentOf(calendar);
  const [chosen, choose] = useState({ over: known, itemIds: known });
  const itemIds = String(chosen.over) === String(known) ? chosen.itemIds : known;
  return { itemIds, chooseItemIds: (ids) => choose({ over: known, itemIds: ids }) };
}

export interface VariationChoice {
  /** The form in which the workout will be done. */
  readonly variation: ProgramWorkout | undefined;
  readonly variations: readonly ProgramWorkout[];
  readonly choose: (variation: ProgramWorkout) => void;
}

export function useVariation(tile: ContentTile): VariationChoice {
  const { itemIds, chooseItemIds } = useContext(AdjustmentContext);
  const isPlannedByItself = tile.workoutSignupId !== undefined;
  const [ownId, chooseOwnId] = useState(tile.programWorkoutsData?.programWorkoutId);
  const variations = variationsOf(tile);
  const own = isPlannedByItself ? variations.find(({ id }) => id === ownId) : undefined;
  const choose = ({ id, adjustmentItemIds }: ProgramWorkout) =>
    isPlannedByItself ? chooseOwnId(id) : chooseItemIds(adjustmentItemIds);
  return { variation: own ?? variations.find(hasItems(itemIds)), variations, choose };
}
