/*
 * Answers requests for coaches, goals, training types, adjustments and movements, and finds the
 * workouts and programs that contain a movement. The rows only read, either from the catalogue of
 * the world or from fixed lists, so their order of calls doesn't matter. Where a query can name
 * ids, leaving out the parameter returns the whole list. Both searches by movement start from
 * `workoutsWithMovement` and answer with pages of tiles.
 */
import { endpoints } from '#api/endpoints.ts';
import { AdjustmentItem } from '#models/catalogue/adjustments.ts';
import { Coach } from '#models/catalogue/coach.ts';
import { Goal, GoalMetric, TrainingEffectGoals } from '#models/catalogue/goals.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { Tile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { TrainingType } from '#models/catalogue/workout.ts';
import { adjustmentItems } from '../worlds/catalogue/adjustments.ts';
import { goalMetrics, goals, trainingEffectGoals } from '../worlds/catalogue/goals.ts';
import { trainingTypes } from '../worlds/catalogue/trainingTypes.ts';
import { movementIdsOf, sayUtilization } from './muscles.ts';
import { page } from './paging.ts';
import type { Call } from './row.ts';
import { answer, notFound, say, sayAll } from './row.ts';
import { programTile, workoutTile } from './tiles.ts';

/**
 * Includes workouts that belong to a program, so each caller has to pick its share. A movement
 * that no workout contains gives an empty list, not an error.
 */
const workoutsWithMovement = ({ world, params }: Call): readonly Workout[] =>
  world.catalogue.workouts.filter((workout) => movementIdsOf(workout).includes(params['id']!));

export const catalogueAnswers = [
  answer(endpoints.coaches, 'get', ({ world }) => sayAll(Coach, world.catalogue.coaches)),
  answer(endpoints.goals, 'get', () => sayAll(Goal, goals)),
  answer(endpoints.trainingEffectGoals, 'get', () => say(TrainingEffectGoals, trainingEffectGoals)),
  answer(endpoints.goalMetrics, 'get', ({ query }) =>
    sayAll(
      GoalMetric,
      goalMetrics.filter(
        ({ id }) => !query.has('metricId') || query.getAll('metricId').includes(id),
      ),
    ),
  ),
  answer(endpoints.trainingTypes, 'get', () => sayAll(TrainingType, trainingTypes)),
  answer(endpoints.adjustmentItems, 'get', ({ query }) =>
    sayAll(
      AdjustmentItem,
      adjustmentItems.filter(({ id }) => !query.has('ids') || query.getAll('ids').includes(id)),
    ),
  ),

  answer(endpoints.movements, 'get', ({ world }) => sayAll(Movement, world.catalogue.movements)),
  answer(endpoints.movement, 'get', ({ world, params }) => {
    const movement = world.catalogue.movement(params['movementId']!);
    return movement ? say(Movement, movement) : notFound;
  }),
  answer(endpoints.movementMuscleUtilization, 'get', ({ world, params }) => {
    const id = params['movementId']!;
    return sayUtilization('movementId', id, [id], world.catalogue);
  }),
  answer(endpoints.workoutsWithMovement, 'get', (call) => {
    // Workouts of a program are left out here, because the next row reports them through their
    // program. If workout A stands alone and B and C belong to program P, this row returns A and
    // the next one returns P.
    const standing = workoutsWithMovement(call).filter(({ programId }) => programId === undefined);
    return page(
      call,
      Tile,
      standing.map((workout) => workoutTile(call.world.catalogue, workout)),
    );
  }),
  answer(endpoints.programsWithMovement, 'get', (call) => {
    const { catalogue } = call.world;
    // The set holds each program once, even if several of its workouts match. Workouts that stand
    // alone add `undefined`, which has no effect because only ids of existing programs are looked
    // up.
    const ids = new Set(workoutsWithMovement(call).map(({ programId }) => programId));
    // Filtering the programs, and not mapping the ids, keeps the order of the catalogue.
    const programs = catalogue.programs.filter(({ id }) => ids.has(id));
    return page(
      call,
      Tile,
      programs.map((program) => programTile(catalogue, program)),
    );
  }),
];
