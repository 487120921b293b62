/*
 * Serves programs and their workouts from the catalogue, in the variation that belongs to a list
 * of adjustment ids. For program details, the ids come from the query or else from the member's
 * choice, and they select the program workouts, from which the level is derived. Handlers with a
 * programId in their path are wrapped in about, which finds the program first, so their replies
 * can rely on it. The others look up their data themselves and differ in what they return for an
 * unknown id.
 */
import { endpoints } from '#api/endpoints.ts';
import { AdjustmentOption, AdjustmentPresets } from '#models/catalogue/adjustments.ts';
import { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { adjustmentFor, optionsFor, presetsFor } from '../data/catalogue/adjustments.ts';
import type { Catalogue } from '../data/catalogue/catalogue.ts';
import { adjusted, withAdjustment, withVariation } from '../data/catalogue/programs.ts';
import type { Member } from '../data/members/member.ts';
import { communityStats, showsAllFollowings } from './community.ts';
import { currentEnrollment } from './enrollments.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { programTile, tileGroup } from './tiles.ts';
import { estimatedVolume } from './workouts.ts';

/**
 * Narrows the program workouts to one program before the adjustments are applied. An unknown
 * program id gives adjusted an empty list.
 */
const workoutsOf = ({ programWorkouts }: Catalogue, id: string, itemIds: readonly string[]) =>
  adjusted(
    programWorkouts.filter(({ programId }) => programId === id),
    itemIds,
  );

/** Returns the variation of a program for these adjustments, such as its duration and level. */
function adjustProgram(
  catalogue: Catalogue,
  program: Program,
  itemIds: readonly string[],
): Program {
  // Without adjustments the program is returned as it is in the catalogue, and no programWorkouts
  // are filled in.
  if (itemIds.length === 0) return program;
  const programWorkouts = workoutsOf(catalogue, program.id, itemIds);
  // This copies the program, because the original belongs to the catalogue that all requests
  // share. The level is that of the first selected workout, and the program's own level if none
  // was selected.
  return {
    ...program,
    programWorkouts,
    level: programWorkouts[0]?.level ?? program.level,
    workouts: program.workouts?.map((one) => withAdjustment(catalogue, one, itemIds)),
  };
}

/**
 * Returns the member's adjustments if this is their current program, and the defaults for their
 * level otherwise.
 */
const choiceIn = ({ id }: Program, { member }: MockRequest): readonly string[] => {
  // A member without a current enrollment has no programId to match, so the defaults for their
  // level apply here too.
  const current = currentEnrollment(member);
  return current?.programId === id ? current.adjustment : adjustmentFor(member.userInfo.level);
};

/**
 * Wraps a reply that needs a program. An unknown programId is answered with notFound before the
 * reply runs.
 */
const about =
  (reply: (program: Program, request: MockRequest) => MockResponse) => (request: MockRequest) => {
    const program = request.db.catalogue.program(request.params['programId']!);
    return program ? reply(program, request) : notFound;
  };

export const programHandlers = [
  handler(endpoints.programs, 'get', ({ db }) => jsonListResponse(Program, db.catalogue.programs)),
  handler(endpoints.promotedPrograms, 'get', ({ db }) =>
    jsonListResponse(
      Program,
      db.catalogue.programs.filter(({ promotion }) => promotion),
    ),
  ),
  handler(
    endpoints.programDetails,
    'get',
    about((program, request) => {
      // The parameter can be repeated, once for each id. Any id in the query replaces the member's
      // choice completely; the two are not merged.
      const asked = request.query.getAll('adjustmentIds');
      const itemIds = asked.length > 0 ? asked : choiceIn(program, request);
      return jsonResponse(Program, adjustProgram(request.db.catalogue, program, itemIds));
    }),
  ),
  handler(
    endpoints.programRecommendations,
    'get',
    about(({ id, level }, { db: { catalogue } }) => {
      // The program itself has the same level, so it must be excluded by its id.
      const alike = catalogue.programs.filter((one) => one.id !== id && one.level === level);
      const tiles = alike.map((one) => programTile(catalogue, one));
      return jsonListResponse(TileGroup, [
        tileGroup('recommendation', `like-${id}`, 'Similar Programs', tiles),
      ]);
    }),
  ),
  handler(
    endpoints.programAdjustmentOptions,
    'get',
    about((program, request) =>
      jsonListResponse(
        AdjustmentOption,
        program.isAdjustable ? optionsFor(choiceIn(program, request)) : [],
      ),
    ),
  ),
  handler(
    endpoints.programAdjustmentPresets,
    'get',
    about((program, request) =>
      jsonResponse(AdjustmentPresets, presetsFor(choiceIn(program, request))),
    ),
  ),
  handler(
    endpoints.programEstimatedVolume,
    'get',
    about(({ id }, request) => {
      const workouts = request.db.catalogue.workouts.filter(({ programId }) => programId === id);
      const volumes = workouts.map((workout) => estimatedVolume(request, workout));
      // The sum starts at 0, so a program without workouts has the volume 0, where reduce would
      // otherwise throw.
      return { body: { volume: volumes.reduce((sum, one) => sum + one, 0) } };
    }),
  ),
  handler(endpoints.programDetailsCommunityStats, 'get', ({ db, owner, query }) => {
    const id = query.get('programId') ?? '';
    // Counts members whose enrollment in this program is still running. Completed enrollments
    // don't count.
    const takesPart = ({ enrollments }: Member) =>
      enrollments.some(({ programId, status }) => programId === id && status === 'started');
    return jsonListResponse(CommunityStats, [
      communityStats(db, owner, id, takesPart, showsAllFollowings(query)),
    ]);
  }),

  handler(endpoints.programWorkouts, 'get', ({ db, query }) => {
    // Without ids in the query, this passes an empty list and doesn't fall back to the member's
    // choice, unlike the program details.
    const itemIds = query.getAll('adjustmentIds');
    return jsonListResponse(
      ProgramWorkout,
      workoutsOf(db.catalogue, query.get('programId') ?? '', itemIds),
    );
  }),
  handler(endpoints.programWorkoutVariations, 'get', ({ db: { catalogue }, params }) => {
    const one = catalogue.programWorkouts.find(({ id }) => id === params['programWorkoutId']);
    // Variations are the program workouts that share a workoutId. The requested one is among them,
    // so a known id returns at least one entry.
    const variations = catalogue.programWorkouts.filter(
      (other) => other.workoutId === one?.workoutId,
    );
    return one ? jsonListResponse(ProgramWorkout, variations) : notFound;
  }),
  handler(endpoints.programWorkoutAsWorkout, 'get', ({ db: { catalogue }, params }) => {
    const one = catalogue.programWorkouts.find(({ id }) => id === params['programWorkoutId']);
    // Two lookups can fail here, the program workout and then its workout. Both lead to notFound.
    const workout = one && catalogue.workout(one.workoutId);
    return workout ? jsonResponse(Workout, withVariation(workout, one)) : notFound;
  }),
];
