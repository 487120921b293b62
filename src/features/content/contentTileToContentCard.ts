/*
 * Converts an item of the schedule into the data that a content card shows. The hook reads live
 * workouts and training types from the store and hands them to the converter, which takes
 * everything as arguments and so also works outside React. A daily lift leaves the converter early
 * with a short card; other tiles get the full set of fields, including live class data joined in
 * by id.
 */
import type { ContentCardView, LiveClass } from '#design/cards/ContentCardView.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { presentVariation } from '#models/schedule/scheduleTiles.ts';
import { useFromStore } from '#store/appStore.ts';

type Known = Pick<AppState, 'liveWorkouts' | 'trainingTypes'>;

/**
 * Returns the data of a live class. Other tiles can have a time, too, if the member has scheduled
 * them.
 */
function liveClassOf(tile: ContentTile, { liveWorkouts }: Known): LiveClass | undefined {
  if (tile.type !== 'liveWorkout' && tile.type !== 'liveWorkoutSummary') return undefined;
  // Values on the tile win over the session's. Without a matching session, a field that the tile
  // lacks too stays undefined.
  const session = liveWorkouts?.find(({ id }) => id === tile.studioLiveSessionId);
  return {
    startsAt: tile.utcScheduledAt ?? session?.utcScheduledAt,
    type: tile.liveType ?? session?.liveType,
  };
}

/** Returns the card for an item of the schedule, in the variation that the member has selected. */
export function contentTileToContentCard(
  tile: ContentTile,
  known: Known,
  variation = presentVariation(tile),
): ContentCardView {
  // A workout of a program shows the program's name as the title and its own title below it.
  const { programWorkoutsData: program, title = '', type } = tile;
  if (type === 'dailyLift') return { title, assetId: tile.assetId, contentTag: commonTexts.beta };
  // A completed card has no minutes. A `dailyLiftWorkoutSummary` never counts as completed here,
  // so it keeps them.
  const isCompleted = tile.completed === true && type !== 'dailyLiftWorkoutSummary';
  return {
    title: program?.programName ?? title,
    subtitle: program && title,
    assetId: tile.assetId,
    minutes: isCompleted ? undefined : durationMinutes(variation?.duration ?? tile.duration),
    targetArea: tile.targetArea,
    level: tile.level,
    contentTag: known.trainingTypes?.get(tile.trainingTypeIds?.[0] ?? '')?.name,
    isCompleted,
    isCustomWorkout: type === 'customWorkout' || type === 'customWorkoutSummary',
    isAdjustable: program?.isAdjustable ?? false,
    mobileFriendly: tile.mobileFriendly ?? false,
    liveClass: liveClassOf(tile, known),
  };
}

export function useScheduledCard(tile: ContentTile, variation?: ProgramWorkout): ContentCardView {
  const liveWorkouts = useFromStore((state) => state.liveWorkouts);
  const trainingTypes = useFromStore((state) => state.trainingTypes);
  // An undefined `variation` triggers the converter's default, `presentVariation(tile)`.
  return contentTileToContentCard(tile, { liveWorkouts, trainingTypes }, variation);
}
