import { endpoints } from '#api/endpoints.ts';
import { bodyOf, succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { DraftWorkout } from '#models/builder/draft.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import type { HowCreated } from '#models/navigation/choices.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { GeneratorWishes } from '../generateWorkout.ts';
import { replaceDraft } from './currentDraft.ts';
import { emptyDraft } from './draft.ts';
import { fromSets, toSets } from './draftSets.ts';
import { mayBeginAnew } from './mayBeginAnew.ts';
import { returnToDraft } from './returnToDraft.ts';

const knownMovements = () =>
  selectFromStore((state) => state.movements) ?? new Map<string, never>();

const missingIn = (sets: readonly WorkoutSet[]): readonly string[] => {
  const known = knownMovements();
  const ids = new Set(sets.flatMap(({ movementId }) => movementId ?? []));
  return [...ids].filter((id) => !known.has(id));
};

/** A movement that the catalogue has no more may still be known by its id. */
async function loadMovementsOf(sets: readonly WorkoutSet[]): Promise<void> {
  if (missingIn(sets).length === 0) return;
  succeeded(await apiRequest(endpoints.movements, { cache: true }));
  await Promise.all(
    missingIn(sets).map((movementId) => apiRequest(endpoints.movement, { params: { movementId } })),
  );
}

/** Lists tell less of a workout than it has. */
async function wholeWorkout(workout: Workout): Promise<Workout> {
  const { id, sets = [] } = workout;
  if (sets.length > 0 || id === undefined) return workout;
  return bodyOf(succeeded(await apiRequest(endpoints.userWorkout, { params: { id } })), Workout);
}

export interface FillOptions {
  readonly howCreated: HowCreated | undefined;
  /** Saving makes another workout of it. */
  readonly isCopy?: boolean | undefined;
  /** In place of the workout's own. */
  readonly title?: string | undefined;
  /** What the member has made of the draft before: it is not saved yet. */
  readonly kept?: Pick<DraftWorkout, 'title' | 'description' | 'coachId'> | undefined;
  /** What the generator was asked for, to ask it again. */
  readonly wishes?: GeneratorWishes | undefined;
}

/** A workout in the form in which it is built. Throws if not all its movements can be known. */
export async function toDraft(given: Workout): Promise<DraftWorkout> {
  const workout = await wholeWorkout(given);
  const { id, title, description, duration, assetId, coachId, sets = [] } = workout;
  await loadMovementsOf(sets);
  const known = fromSets(sets, knownMovements());
  const blocks = known.length > 0 ? known : emptyDraft.blocks;
  const about = { id, title, description, duration, assetId, coachId };
  const draft = DraftWorkout.make({ ...about, blocks });
  // Its sets in the form in which they would be saved: so it shows whether the member changed any.
  return change(draft, { parentWorkout: change(workout, { sets: toSets(draft) }) });
}

/** Puts a workout in the place of the draft. */
export async function fillDraft(
  given: Workout,
  { howCreated, isCopy = false, title, kept, wishes }: FillOptions,
  left?: AbortSignal,
): Promise<void> {
  const draft = await toDraft(given);
  if (left?.aborted) return; // there may be another draft by now
  replaceDraft(
    change(draft, {
      id: isCopy ? undefined : draft.id,
      title: title ?? draft.title,
      howCreated,
      targetDuration: wishes?.targetDuration,
      targetWorkoutType: wishes?.targetWorkoutType,
      ...kept,
    }),
  );
}

interface DraftSource extends FillOptions {
  /** Without it the member begins with nothing but a title. */
  readonly workout?: Workout | undefined;
  readonly fromWhere?: string | undefined;
  /** The page from which it is opened closes. */
  readonly isInPlace?: boolean;
}

/** Opens the builder: `openDraft(here, { howCreated: 'scratch', title: 'Leg Day' })` */
export async function openDraft(
  here: Here,
  { workout, fromWhere, isInPlace = false, ...options }: DraftSource,
): Promise<void> {
  const { howCreated, isCopy, title } = options;
  if (!(await mayBeginAnew(here))) return;
  const failure = [commonTexts.error, builderTexts.customWorkoutsLoadingError] as const;
  if (workout)
    await here.load((back) => fillDraft(workout, options, back)).catch(refuseWith(failure));
  else replaceDraft(change(emptyDraft, { title, howCreated }));
  const values = { howCreated, isDuplicate: isCopy, title, fromWhere };
  // There is one draft: a second builder would leave the first without any.
  if (currentStack().pages.some(({ name }) => name === 'workoutDraft')) here.go(returnToDraft);
  else if (isInPlace) here.replace('workoutDraft', values);
  else here.goTo('workoutDraft', values);
}
