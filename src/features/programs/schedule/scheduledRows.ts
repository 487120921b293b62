/*
 * Builds the content of a schedule row, either from a full workout or from a tile of the calendar.
 * Both ways prefer the program's name to the workout's own title, leave out the coach of custom
 * and free lift workouts, and share `factsOf` for the line of facts. Only tiles can yield a live
 * type.
 */
import { programsTexts } from '#l10n/programs.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { Program } from '#models/catalogue/program.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { LiveType } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes, isCustomWorkout } from '#models/catalogue/workoutValues.ts';

/** The content of a row for a scheduled workout. */
export interface ScheduledRowView {
  readonly title: string | undefined;
  readonly assetId: string | undefined;
  /** Undefined for workouts without a coach. */
  readonly coachId: string | undefined;
  readonly facts: string;
  /** Set for live classes. */
  readonly liveType?: LiveType | undefined;
}

type Described = Pick<Workout, 'duration' | 'targetArea' | 'level'>;

/**
 * The default of 0 means that there is no number to show. That part is then `false` and is
 * filtered out before joining, so no separator is left at the end.
 */
const factsOf = ({ duration, targetArea, level }: Described, workoutNumber = 0): string =>
  [
    workoutFactsLine({ minutes: durationMinutes(duration), targetArea, level }),
    workoutNumber > 0 && programsTexts.workoutNumberShort(workoutNumber),
  ]
    .filter(Boolean)
    .join(' • ');

/**
 * A missing duration counts as 0 here, before it reaches `factsOf`.
 */
export const workoutToScheduledRow = (
  workout: Workout,
  program: Program | undefined,
): ScheduledRowView => ({
  title: program?.name ?? workout.title,
  assetId: workout.assetId,
  coachId:
    isCustomWorkout(workout.type) || workout.id === freeLiftWorkoutId ? undefined : workout.coachId,
  facts: factsOf({ ...workout, duration: workout.duration ?? 0 }, workout.workoutNumber),
});

/**
 * The session id decides whether the row is a live class: with an id but no live type it falls
 * back to 'live', and without an id a live type on the tile is ignored.
 */
export function tileToScheduledRow(tile: ContentTile): ScheduledRowView {
  const { type, workoutId, programWorkoutsData: program } = tile;
  const isCustom = type === 'customWorkout' || type === 'customWorkoutSummary';
  return {
    title: program?.programName ?? tile.title,
    assetId: tile.assetId,
    coachId: isCustom || workoutId === freeLiftWorkoutId ? undefined : tile.coachId,
    facts: factsOf(tile, program?.workoutNumber),
    liveType: tile.studioLiveSessionId === undefined ? undefined : (tile.liveType ?? 'live'),
  };
}
