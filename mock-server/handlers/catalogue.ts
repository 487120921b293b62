/*
 * Answers requests for the reference data of the app, such as coaches, goals, training types and
 * movements, and finds what contains a given movement. The plain lists are returned as they are,
 * while goal metrics and adjustment items can be narrowed by query parameters. Both searches start
 * from workoutsWithMovement: one keeps the workouts outside programs, the other collects the
 * programs of the matching workouts. Their results are converted to tiles and returned in pages.
 */
import { endpoints } from '#api/endpoints.ts';
import { AdjustmentItem } from '#models/catalogue/adjustments.ts';
import { Coach } from '#models/catalogue/coach.ts';
import { Goal, GoalMetric, TrainingEffectGoals } from '#models/catalogue/goals.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { Tile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { TrainingType } from '#models/catalogue/workout.ts';
import { adjustmentItems } from '../data/catalogue/adjustments.ts';
import { goalMetrics, goals, trainingEffectGoals } from '../data/catalogue/goals.ts';
import { trainingTypes } from '../data/catalogue/trainingTypes.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { movementIdsOf, utilizationResponse } from './muscles.ts';
import { page } from './paging.ts';
import { programTile, workoutTile } from './tiles.ts';

/**
 * Goes through all workouts on each call. The endpoint's path has to provide the movement as the
 * parameter 'id', unlike the other movement endpoints here, which use 'movementId'.
 */
const workoutsWithMovement = ({ db, params }: MockRequest): readonly Workout[] =>
  db.catalogue.workouts.filter((workout) => movementIdsOf(workout).includes(params['id']!));

/**
 * The filters below only apply if their parameter is present: without it, all entries are
 * returned, and with unknown ids none. Several ids need a repeated parameter, as in `ids=a&ids=b`;
 * `ids=a,b` would be read as a single id.
 */
export const catalogueHandlers = [
  handler(endpoints.coaches, 'get', ({ db }) => jsonListResponse(Coach, db.catalogue.coaches)),
  handler(endpoints.goals, 'get', () => jsonListResponse(Goal, goals)),
  handler(endpoints.trainingEffectGoals, 'get', () =>
    jsonResponse(TrainingEffectGoals, trainingEffectGoals),
  ),
  handler(endpoints.goalMetrics, 'get', ({ query }) =>
    jsonListResponse(
      GoalMetric,
      goalMetrics.filter(
        ({ id }) => !query.has('metricId') || query.getAll('metricId').includes(id),
      ),
    ),
  ),
  handler(endpoints.trainingTypes, 'get', () => jsonListResponse(TrainingType, trainingTypes)),
  handler(endpoints.adjustmentItems, 'get', ({ query }) =>
    jsonListResponse(
      AdjustmentItem,
      adjustmentItems.filter(({ id }) => !query.has('ids') || query.getAll('ids').includes(id)),
    ),
  ),

  handler(endpoints.movements, 'get', ({ db }) =>
    jsonListResponse(Movement, db.catalogue.movements),
  ),
  handler(endpoints.movement, 'get', ({ db, params }) => {
    const movement = db.catalogue.movement(params['movementId']!);
    return movement ? jsonResponse(Movement, movement) : notFound;
  }),
  handler(endpoints.movementMuscleUtilization, 'get', ({ db, params }) => {
    const id = params['movementId']!;
    // The movement isn't looked up first, so an unknown id is passed on to utilizationResponse.
    return utilizationResponse('movementId', id, [id], db.catalogue);
  }),
  handler(endpoints.workoutsWithMovement, 'get', (request) => {
    // Workouts of programs are left out here, because the next handler returns them as their
    // program.
    const standing = workoutsWithMovement(request).filter(
      ({ programId }) => programId === undefined,
    );
    return page(
      request,
      Tile,
      standing.map((workout) => workoutTile(request.db.catalogue, workout)),
    );
  }),
  handler(endpoints.programsWithMovement, 'get', (request) => {
    const { catalogue } = request.db;
    // The set merges duplicates, so a program with five matching workouts appears once. It may
    // also contain undefined from workouts outside programs, which matches no program. The result
    // keeps the order of the catalogue.
    const ids = new Set(workoutsWithMovement(request).map(({ programId }) => programId));
    const programs = catalogue.programs.filter(({ id }) => ids.has(id));
    return page(
      request,
      Tile,
      programs.map((program) => programTile(catalogue, program)),
    );
  }),
];
