import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, readBody } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { DraftWorkout } from '#models/builder/draft.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import type { HowCreated } from '#models/navigation/choices.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { replacePage, returnTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { confirmReplaceDraft } from './confirmReplaceDraft.ts';
import { replaceDraft } from './currentDraft.ts';
import { emptyDraft } from './draft.ts';
import { fromSets, toSets } from './draftSets.ts';
import type { GeneratorOptions } from './generateWorkout.ts';

const knownMovements = () =>
  selectFromStore((state) => state.movements) ?? new Map<string, never>();

const missingIn = (sets: readonly WorkoutSet[]): readonly string[] => {
  const known = knownMovements();
  const ids = new Set(sets.flatMap(({ movementId }) => movementId ?? []));
  return [...ids].filter((id) => !known.has(id));
};

/**
 * Loads the movements of a workout. Those that are no longer in the catalogue are requested by id.
 */
async function loadMovementsOf(sets: readonly WorkoutSet[]): Promise<void> {
  if (missingIn(sets).length === 0) return;
  assertSuccess(await apiRequest(endpoints.movements, { cache: true }));
  await Promise.all(
    missingIn(sets).map((movementId) => apiRequest(endpoints.movement, { params: { movementId } })),
  );
}

/** Loads the full workout if it comes from a list, which has no sets. */
async function wholeWorkout(workout: Workout): Promise<Workout> {
  const { id, sets = [] } = workout;
  if (sets.length > 0 || id === undefined) return workout;
  return readBody(
    assertSuccess(await apiRequest(endpoints.userWorkout, { params: { id } })),
    Workout,
  );
}

export interface FillOptions {
  readonly howCreated: HowCreated | undefined;
  /** True if the workout is saved as a new one. */
  readonly isCopy?: boolean | undefined;
  /** Replaces the title of the workout. */
  readonly title?: string | undefined;
  /** Values of the current draft that stay, such as its texts and coach. */
  readonly overrides?: Partial<DraftWorkout> | undefined;
  /** The settings that the workout was generated with. Needed to generate it again. */
  readonly generatorOptions?: GeneratorOptions | undefined;
}

/** Converts a workout to a draft. Throws if its movements can't be loaded. */
export async function toDraft(given: Workout): Promise<DraftWorkout> {
  const workout = await wholeWorkout(given);
  const { id, title, description, duration, assetId, coachId, sets = [] } = workout;
  await loadMovementsOf(sets);
  const known = fromSets(sets, knownMovements());
  const blocks = known.length > 0 ? known : emptyDraft.blocks;
  const about = { id, title, description, duration, assetId, coachId };
  const draft = DraftWorkout.make({ ...about, blocks });
  // Convert the original sets like those of a draft, so that a comparison finds only changes by the
  // member.
  return change(draft, { parentWorkout: change(workout, { sets: toSets(draft) }) });
}

/** Replaces the draft with a workout. */
export async function fillDraft(
  given: Workout,
  { howCreated, isCopy = false, title, overrides, generatorOptions }: FillOptions,
  left?: AbortSignal,
): Promise<void> {
  const draft = await toDraft(given);
  if (left?.aborted) return; // the member may have opened another draft
  replaceDraft(
    change(draft, {
      id: isCopy ? undefined : draft.id,
      title: title ?? draft.title,
      howCreated,
      targetDuration: generatorOptions?.targetDuration,
      targetWorkoutType: generatorOptions?.targetWorkoutType,
      ...overrides,
    }),
  );
}

interface DraftSource extends FillOptions {
  /** Undefined for a new, empty workout. */
  readonly workout?: Workout | undefined;
  readonly fromWhere?: string | undefined;
  /** True if the builder replaces the current page. */
  readonly isInPlace?: boolean;
}

/** Opens the builder: `openDraft(context, { howCreated: 'scratch', title: 'Leg Day' })` */
export async function openDraft(
  context: TaskContext,
  { workout, fromWhere, isInPlace = false, ...options }: DraftSource,
): Promise<void> {
  const { howCreated, isCopy, title } = options;
  if (!(await confirmReplaceDraft(context))) return;
  const failure = [commonTexts.error, builderTexts.customWorkoutsLoadingError] as const;
  if (workout)
    await context
      .load((back) => fillDraft(workout, options, back))
      .catch(withErrorMessage(failure));
  else replaceDraft(change(emptyDraft, { title, howCreated }));
  const values = { howCreated, isDuplicate: isCopy, title, fromWhere };
  // Replace an open builder: two of them would edit the same draft, and the old one may still ask a
  // question about the previous draft.
  const open = currentStack().pages.find(({ name }) => name === 'workoutDraft');
  if (open)
    context.go(() => {
      replacePage(open, 'workoutDraft', values);
      returnTo('workoutDraft');
    });
  else if (isInPlace) context.replace('workoutDraft', values);
  else context.goTo('workoutDraft', values);
}
