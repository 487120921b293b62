import type { DraftWorkout } from '#models/builder/draft.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { isRest } from './draft.ts';
import { toSets } from './draftSets.ts';

interface DraftActions {
  readonly save?: 'save' | 'updateDailyLift' | 'addFromChat' | undefined;
  /** True if the member can leave the builder without losing changes. */
  readonly canLeaveFreely: boolean;
  /** True if the generator can replace the movements. */
  readonly canRegenerate: boolean;
  /** True for a workout that is already saved. */
  readonly canDuplicateAndDelete: boolean;
}

/**
 * Serializes sets for a comparison. The server sends `false` for values that the app leaves out.
 */
const meaningOf = (sets: readonly WorkoutSet[] = []): string =>
  JSON.stringify(sets, (_name, value: unknown) => value || undefined);

/**
 * True if saving the draft would change this version of the workout. The image doesn't count, because
 * members can't change it.
 */
export function wouldChange(version: Workout | undefined, draft: DraftWorkout): boolean {
  if (!version) return true;
  const isSame = (name: 'title' | 'description' | 'coachId') =>
    (draft[name] ?? '') === (version[name] ?? '');
  return !(
    isSame('title') &&
    isSame('description') &&
    isSame('coachId') &&
    meaningOf(toSets(draft)) === meaningOf(version.sets)
  );
}

/** Returns the actions that the builder offers for a draft. */
export function actionsFor(draft: DraftWorkout): DraftActions {
  const { id, title, blocks, parentWorkout, howCreated } = draft;
  const isDailyLift = parentWorkout?.type === 'dailyLift';
  const isOfChat = howCreated === 'generatedFromChatbot';
  const isChanged = wouldChange(parentWorkout, draft);
  const hasMoves = blocks.some(({ blockItems = [] }) => !blockItems.every(isRest));
  const isComplete = hasMoves && Boolean(title);
  const isWorthSaving = isDailyLift || id === undefined || isChanged;
  const usual = isDailyLift ? 'updateDailyLift' : 'save';
  return {
    save: isOfChat ? 'addFromChat' : isComplete && isWorthSaving ? usual : undefined,
    canLeaveFreely: !isChanged || (!title && !hasMoves),
    canRegenerate: howCreated === 'workoutGenerator',
    canDuplicateAndDelete: id !== undefined && !isDailyLift,
  };
}
