/*
 * Condenses workouts and programs from the catalogue into tiles, and gathers tiles in titled rows.
 * A workout's tile needs lookups for its coach, its program and the accessories of its movements,
 * while a program's tile copies nearly everything from the program itself. In a row, `total` is
 * the number of tiles passed in, unless `more` overrides it, for example when a row shows only
 * part of a longer list.
 */
import type { Program } from '#models/catalogue/program.ts';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import type { TileGroupType } from '#models/catalogue/tile.ts';
import { Tile, TileGroup } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { Catalogue } from '../data/catalogue/catalogue.ts';
import { movementIdsOf } from './muscles.ts';

export function workoutTile(catalogue: Catalogue, workout: Workout): Tile {
  // Movements that are unknown or need no accessory add nothing, because `flatMap` drops the empty
  // array. Movements can share an accessory, so the list may have duplicates until the `Set` below
  // removes them.
  const accessories = movementIdsOf(workout).flatMap(
    (id) => catalogue.movement(id)?.onMachineInfo?.accessory ?? [],
  );
  // Without a program, this is undefined, and `program &&` below then leaves out
  // `programWorkoutsData`.
  const program = catalogue.program(workout.programId ?? '');
  // Lookups that find nothing leave their field undefined, so a workout with an unknown coach
  // still gets a tile.
  return Tile.make({
    type: workout.type === 'custom' ? 'customWorkout' : 'workout',
    workoutId: workout.id,
    programId: workout.programId,
    title: workout.title,
    description: workout.shortDescription,
    coachName: catalogue.coach(workout.coachId)?.name,
    targetArea: workout.targetArea,
    level: workout.level,
    duration: workout.duration,
    isActiveRecovery: workout.targetArea === 'activeRecovery',
    assetId: workout.assetId,
    publishedAt: workout.publishedAt,
    trainingTypeIds: workout.trainingTypeIds,
    live: workout.live,
    mobileFriendly: workout.mobileFriendly,
    goalIds: workout.goalIds,
    accessories: [...new Set(accessories)],
    programWorkoutsData:
      program &&
      ProgramWorkoutsData.make({
        programId: program.id,
        programName: program.name,
        weeks: program.weeks,
        workoutsPerWeek: program.workoutsPerWeek,
        workoutNumber: workout.workoutNumber,
        isAdjustable: program.isAdjustable,
        programWorkoutId: workout.programWorkoutId,
      }),
  });
}

/**
 * Unlike in a workout's tile, the accessories are those stated by the program, not collected from
 * movements.
 */
export const programTile = (catalogue: Catalogue, program: Program): Tile =>
  Tile.make({
    type: 'program',
    programId: program.id,
    title: program.name,
    description: program.description,
    coachName: catalogue.coach(program.coachId)?.name,
    level: program.level,
    weeks: program.weeks,
    workoutsPerWeek: program.workoutsPerWeek,
    assetId: program.assetId,
    publishedAt: program.publishedAt,
    isAdjustable: program.isAdjustable,
    mobileFriendly: program.mobileFriendly,
    goalIds: program.goalIds,
    accessories: program.accessories,
  });

/** Creates a row of tiles with a title. */
export const tileGroup = (
  type: TileGroupType,
  id: string,
  title: string,
  tiles: readonly Tile[],
  more: Partial<TileGroup> = {},
): TileGroup => TileGroup.make({ id, title, type, tiles, total: tiles.length, ...more });
