/*
 * Turns a catalogue tile into the data of a content card. Store data arrives bundled in one
 * object, built by a memoized selector, so the converter itself doesn't touch the store. Two
 * helpers choose between alternative sets of fields, for titles and for length, and their results
 * are spread into the card. The hook joins selector and converter for components.
 */
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { selectIsDone } from '#store/selectors.ts';

interface Known extends Pick<AppState, 'trainingTypes' | 'goals'> {
  readonly isDone: ReturnType<typeof selectIsDone>;
}

/**
 * The program's name replaces the tile's title only if the program id, name and workout number are
 * all known. 'Push Day', as workout 3 of 'Strength Basics', becomes 'Strength Basics' with the
 * subtitle 'Workout 3'.
 */
const titlesOf = ({ title = '', programId, programWorkoutsData: program }: Tile) =>
  programId !== undefined &&
  program?.programName !== undefined &&
  program.workoutNumber !== undefined
    ? { title: program.programName, subtitle: commonTexts.workoutNum(program.workoutNumber) }
    : { title };

/**
 * Returns either weeks with workouts per week, or minutes, never both. Values on the tile win over
 * those of its program data.
 */
function scheduleOf({ type, duration, programWorkoutsData: program, ...tile }: Tile) {
  const weeks = tile.weeks ?? program?.weeks;
  const workoutsPerWeek = tile.workoutsPerWeek ?? program?.workoutsPerWeek;
  if (type === 'program' && weeks !== undefined && workoutsPerWeek !== undefined)
    return { weeks, workoutsPerWeek };
  return { minutes: durationMinutes(duration) };
}

/** Returns the card for an item of the catalogue. */
export function tileToContentCard(tile: Tile, known: Known): ContentCardView {
  const { type, assetId, programWorkoutsData } = tile;
  if (type === 'dailyLiftWorkout')
    return { title: tile.title ?? homeTexts.yourDailyLift, assetId, contentTag: commonTexts.beta };
  const isProgram = type === 'program';
  // An explicit false on the tile overrides a true in the program data, because `??` skips only
  // null and undefined.
  const isAdjustable = tile.isAdjustable ?? programWorkoutsData?.isAdjustable ?? false;
  // Ids that the store doesn't know become undefined here; the search for the first active goal
  // passes over them.
  const goals = tile.goalIds?.map((id) => known.goals?.get(id));
  return {
    ...titlesOf(tile),
    ...scheduleOf(tile),
    assetId,
    targetArea: isProgram ? undefined : tile.targetArea,
    level: isAdjustable ? 'custom' : tile.level,
    goal: goals?.find((goal) => goal?.active)?.name,
    contentTag:
      browseTexts.tileTypeContentTag(type) ||
      known.trainingTypes?.get(tile.trainingTypeIds?.[0] ?? '')?.name,
    isCompleted: known.isDone(tile),
    isProgram,
    isInfoVideo: type === 'infoVid',
    isCustomWorkout: type === 'customWorkout',
    isAdjustable,
    isLive: tile.live ?? false,
    mobileFriendly: tile.mobileFriendly ?? false,
  };
}

/**
 * Each run creates a new object. Without memoization, a subscriber that compares by reference
 * would see a change on every read.
 */
export const selectKnown = createMemoizedSelector((state): Known => ({
  trainingTypes: state.trainingTypes,
  goals: state.goals,
  isDone: selectIsDone(state),
}));

export const useTileCard = (tile: Tile): ContentCardView =>
  tileToContentCard(tile, useFromStore(selectKnown));
