/*
 * Answers requests about training programs: lists, details, adjustments, estimated volume,
 * community numbers and the workouts inside a program. Most details depend on a set of adjustment
 * ids, taken from the request, from the member's current enrollment or from the defaults for their
 * level. The catalogue is shared by all members, so an adjusted program is built as a copy.
 * Handlers wrapped by "about" receive a program that is known to exist.
 */
import { endpoints } from '#api/endpoints.ts';
import { AdjustmentOption, AdjustmentPresets } from '#models/catalogue/adjustments.ts';
import { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { adjustmentFor, optionsFor, presetsFor } from '../worlds/catalogue/adjustments.ts';
import type { Catalogue } from '../worlds/catalogue/catalogue.ts';
import { adjusted, asAdjusted, inThisForm } from '../worlds/catalogue/programs.ts';
import type { Member } from '../worlds/members/member.ts';
import { communityStats, showsAllFollowings } from './community.ts';
import { currentEnrollment } from './enrollments.ts';
import type { Answer, Call } from './row.ts';
import { answer, notFound, say, sayAll } from './row.ts';
import { programTile, tileGroup } from './tiles.ts';
import { estimatedVolume } from './workouts.ts';

/**
 * Narrows the list to one program before adjusting it. An unknown program id gives the adjusting
 * step an empty list.
 */
const workoutsOf = ({ programWorkouts }: Catalogue, id: string, itemIds: readonly string[]) =>
  adjusted(
    programWorkouts.filter(({ programId }) => programId === id),
    itemIds,
  );

/** Returns the variation of a program for these adjustments, such as its duration and level. */
function inForm(catalogue: Catalogue, program: Program, itemIds: readonly string[]): Program {
  // Without adjustments the catalogue's own object is returned as it is, not a copy, so callers
  // mustn't change it.
  if (itemIds.length === 0) return program;
  const programWorkouts = workoutsOf(catalogue, program.id, itemIds);
  // Later keys replace those of the copied program. The level is taken from the first adjusted
  // workout, and the program's own level remains only if there is none.
  return {
    ...program,
    programWorkouts,
    level: programWorkouts[0]?.level ?? program.level,
    workouts: program.workouts?.map((one) => asAdjusted(catalogue, one, itemIds)),
  };
}

/**
 * Returns the member's adjustments if this is their current program, and the defaults for their
 * level otherwise.
 */
const choiceIn = ({ id }: Program, { member }: Call): readonly string[] => {
  // Only the current enrollment counts. For any other program, even one the member did earlier,
  // the defaults for their level apply.
  const current = currentEnrollment(member);
  return current?.programId === id ? current.adjustment : adjustmentFor(member.userInfo.level);
};

/**
 * Looks up the program named in the path once for several handlers, and answers notFound before
 * they run if it doesn't exist.
 */
const about = (reply: (program: Program, call: Call) => Answer) => (call: Call) => {
  const program = call.world.catalogue.program(call.params['programId']!);
  return program ? reply(program, call) : notFound;
};

export const programAnswers = [
  answer(endpoints.programs, 'get', ({ world }) => sayAll(Program, world.catalogue.programs)),
  answer(endpoints.promotedPrograms, 'get', ({ world }) =>
    sayAll(
      Program,
      world.catalogue.programs.filter(({ promotion }) => promotion),
    ),
  ),
  answer(
    endpoints.programDetails,
    'get',
    about((program, call) => {
      // Ids in the request win over the member's own choice, so the app can preview a variation
      // without saving it. They replace that choice as a whole and aren't merged with it.
      const asked = call.query.getAll('adjustmentIds');
      const itemIds = asked.length > 0 ? asked : choiceIn(program, call);
      return say(Program, inForm(call.world.catalogue, program, itemIds));
    }),
  ),
  answer(
    endpoints.programRecommendations,
    'get',
    about(({ id, level }, { world: { catalogue } }) => {
      // Similar means the same level, leaving out the program itself. If no other program has that
      // level, the group is still sent, with no tiles.
      const alike = catalogue.programs.filter((one) => one.id !== id && one.level === level);
      const tiles = alike.map((one) => programTile(catalogue, one));
      return sayAll(TileGroup, [
        tileGroup('recommendation', `like-${id}`, 'Similar Programs', tiles),
      ]);
    }),
  ),
  answer(
    endpoints.programAdjustmentOptions,
    'get',
    about((program, call) =>
      sayAll(AdjustmentOption, program.isAdjustable ? optionsFor(choiceIn(program, call)) : []),
    ),
  ),
  answer(
    endpoints.programAdjustmentPresets,
    'get',
    about((program, call) => say(AdjustmentPresets, presetsFor(choiceIn(program, call)))),
  ),
  answer(
    endpoints.programEstimatedVolume,
    'get',
    about(({ id }, call) => {
      const workouts = call.world.catalogue.workouts.filter(({ programId }) => programId === id);
      // The call is passed along with each workout, so the estimate can depend on who asks. A
      // program without workouts adds up to 0.
      const volumes = workouts.map((workout) => estimatedVolume(call, workout));
      return { body: { volume: volumes.reduce((sum, one) => sum + one, 0) } };
    }),
  ),
  answer(endpoints.programDetailsCommunityStats, 'get', ({ world, owner, query }) => {
    const id = query.get('programId') ?? '';
    // Only enrollments that are still running count; members who completed the program aren't
    // included.
    const takesPart = ({ enrollments }: Member) =>
      enrollments.some(({ programId, status }) => programId === id && status === 'started');
    return sayAll(CommunityStats, [
      communityStats(world, owner, id, takesPart, showsAllFollowings(query)),
    ]);
  }),

  answer(endpoints.programWorkouts, 'get', ({ world, query }) => {
    // Unlike the program details, this list doesn't fall back to the member's choice: without ids,
    // the adjusting step gets an empty list.
    const itemIds = query.getAll('adjustmentIds');
    return sayAll(
      ProgramWorkout,
      workoutsOf(world.catalogue, query.get('programId') ?? '', itemIds),
    );
  }),
  answer(endpoints.programWorkoutVariations, 'get', ({ world: { catalogue }, params }) => {
    // The entry serves only to find its workoutId. All entries with that workoutId are variations,
    // including the requested one, so a known id never gives an empty list.
    const one = catalogue.programWorkouts.find(({ id }) => id === params['programWorkoutId']);
    const variations = catalogue.programWorkouts.filter(
      (other) => other.workoutId === one?.workoutId,
    );
    return one ? sayAll(ProgramWorkout, variations) : notFound;
  }),
  answer(endpoints.programWorkoutAsWorkout, 'get', ({ world: { catalogue }, params }) => {
    const one = catalogue.programWorkouts.find(({ id }) => id === params['programWorkoutId']);
    // Two lookups can fail here, the entry and then its workout, and both end in notFound.
    const workout = one && catalogue.workout(one.workoutId);
    return workout ? say(Workout, inThisForm(workout, one)) : notFound;
  }),
];
