/*
 * Turns responses about programs into changes of the state. Programs pass through `readProgram`,
 * which completes them from the stored state, and then `readPrograms`, which separates the
 * programs from their workouts so that each workout is also stored by its own id. The slots of a
 * program are stored apart from it, under a key made of the program id and the chosen adjustments,
 * because they differ by variation. Reducers return just the fields that change, and an empty
 * object leaves the state as it is. `programRows` connects them to their endpoints.
 */
import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import {
  AdjustmentItem,
  AdjustmentOption,
  AdjustmentPresets,
} from '#models/catalogue/adjustments.ts';
import { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { distinct, list } from '#models/kernel/collections.ts';
import { change } from '#models/kernel/record.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { formKey, selectWorkout } from '#store/programAdjustments.ts';
import { endpoints } from '../endpoints.ts';
import { fillMissingWorkoutFields } from './knownWorkouts.ts';
import { queryParam, requireValue } from './parts.ts';
import { collapseSpaces, first, ifPresent, listBy, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putAll, putUnder } from './rows.ts';

const idOf = (one: { readonly id?: string | undefined }): string | undefined => one.id;

/**
 * Keeps the two results of a read apart: the completed program, and the workouts to merge into
 * `state.workouts`. The second list is empty when the program fell back on stored lists.
 */
interface ReceivedProgram {
  readonly program: Program;
  /** The workouts that the response contains. */
  readonly workouts: readonly Workout[];
}

/**
 * Reads a program. If the response doesn't contain its workouts, keeps the stored ones. The
 * durations of the workouts are ignored, because they depend on the variation.
 */
function readProgram(state: AppState, json: unknown): ReceivedProgram {
  // The name is cleaned before the branches below, so both of them return it with single spaces.
  const read = Program.read(json);
  const program = change(read, { name: collapseSpaces(read.name) });
  const inside = program.workouts ?? [];
  // Once programs are stored, the received lists count only if there are slots and at least one
  // workout. Otherwise the three lists are taken together from the stored program, so that slots,
  // workouts and ids match each other. A program that isn't stored yet gets empty lists. While
  // `state.programs` is undefined, there is nothing to fall back on, and the code continues below.
  if (state.programs && !(program.programWorkouts && inside.length > 0)) {
    const known = state.programs.get(program.id);
    const lists = {
      programWorkouts: known?.programWorkouts ?? [],
      workouts: known?.workouts ?? [],
      workoutIds: known ? effectiveWorkoutIds(known) : [],
    };
    return { program: change(program, lists), workouts: [] };
  }
  // Clearing both fields first lets the stored values fill them. A received duration of 60 for a
  // workout stored with 1,800 thus ends as 1,800.
  const workouts = inside.map((workout) =>
    fillMissingWorkoutFields(
      change(workout, { duration: undefined, programWorkoutId: undefined }),
      selectWorkout(state, { id: workout.id }),
    ),
  );
  // An adjustable program holds the workouts without their received durations, while other
  // programs hold them as received. The list returned for `state.workouts` is the cleared and
  // filled one in both cases. A workout without an id adds nothing to `workoutIds`.
  const lists = {
    workouts: program.isAdjustable ? workouts : program.workouts,
    workoutIds: workouts.flatMap((workout) => workout.id ?? []),
  };
  return { program: change(program, lists), workouts };
}

/** Reads programs, and adds their workouts to the stored ones. */
function readPrograms(state: AppState, json: unknown) {
  // Every program is read against the same `state`, so a workout that occurs in two programs is
  // filled from the stored one, not from the other program.
  const received = listBy((one) => readProgram(state, one)).read(json);
  const workouts = received.flatMap((one) => one.workouts);
  return {
    received: received.map((one) => one.program),
    workouts: putAll(state.workouts, workouts, idOf),
  };
}

function keepPrograms(state: AppState, json: unknown): Partial<AppState> {
  const { received, workouts } = readPrograms(state, json);
  return { workouts, programs: putAll(state.programs, received, idOf) };
}

const programs: ResponseReducer = (state, { response }) => keepPrograms(state, response.body);

/** Stores the workouts of a program in the requested variation. */
function putSlots(
  { programWorkouts: forms }: AppState,
  { request }: ApiSuccess,
  programId: string,
  slots: readonly ProgramWorkout[],
) {
  // The requested adjustments come first, then those of the first slot, then none. `flat` and
  // `map(String)` make a single value and a list equal: 7 and `['7']` both give `['7']`, and so
  // the same key.
  const form = request.query?.['adjustmentIds'] ?? slots[0]?.adjustmentItemIds ?? [];
  return setEntryAsLatest(forms, formKey(programId, [form].flat().map(String)), slots);
}

/** The server returns an empty list or object for an unknown program. */
const programDetails: ResponseReducer = (state, exchange) => {
  const { body } = exchange.response;
  // Null, `{}` and `[]` all have no keys and stop here, before `Program.read` sees them.
  if (Object.keys(body ?? {}).length === 0) return {};
  // The slots come from a plain read, not from `readProgram`. That could fill in stored slots,
  // which would then be saved under the requested variation although the server didn't send them.
  const { id, programWorkouts: slots } = Program.read(body);
  return {
    ...keepPrograms(state, [body]),
    ...(slots && { programWorkouts: putSlots(state, exchange, id, slots) }),
  };
};

const promotedPrograms: ResponseReducer = (state, { response: { body } }) => {
  if (body === null) return {};
  // The list replaces the promoted programs, but `state.programs` is only read here, to complete
  // them.
  const { received, workouts } = readPrograms(state, body);
  return { workouts, promotedPrograms: received };
};

const programWorkouts: ResponseReducer = (state, exchange) => {
  if (exchange.response.body === null) return {};
  const slots = list(ProgramWorkout).read(exchange.response.body);
  // The id comes from the request, because an empty list has no slot that could name its program.
  const programId = requireValue(queryParam(exchange, 'programId'), 'programId');
  return { programWorkouts: putSlots(state, exchange, programId, slots) };
};

/**
 * Stores the names of the adjustments of completed workouts. Not used yet, because summaries don't
 * contain their ids.
 */
const adjustmentItems: ResponseReducer = (state, { response }) => {
  const received = sparseList(AdjustmentItem).read(response.body);
  const all = [...(state.adjustmentItems ?? []), ...received];
  return { adjustmentItems: distinct(AdjustmentItem, all) };
};

/**
 * The key of an entry is either the name of a request parameter or a function of the value that
 * was read, as for the community stats. `first` gives undefined for an empty list, which leaves
 * the state unchanged.
 */
export const programRows = [
  on(endpoints.programs, programs),
  on(endpoints.programDetails, programDetails),
  on(endpoints.promotedPrograms, promotedPrograms),
  on(endpoints.programWorkouts, programWorkouts),
  on(
    endpoints.programRecommendations,
    putUnder('programsRecommendations', 'programId', first(TileGroup)),
  ),
  on(
    endpoints.programDetailsCommunityStats,
    putUnder(
      'programsCommunityStats',
      (stats) => stats.contentId,
      ifPresent(first(CommunityStats)),
    ),
  ),
  on(
    endpoints.programAdjustmentOptions,
    putUnder('programAdjustments', 'programId', sparseList(AdjustmentOption)),
  ),
  on(
    endpoints.programAdjustmentPresets,
    putUnder('programAdjustmentPresets', 'programId', AdjustmentPresets),
  ),
  on(endpoints.adjustmentItems, adjustmentItems),
];
