import type { DraftWorkout } from '#models/builder/draft.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { isRest } from './draft/draft.ts';
import { toSets } from './draft/draftSets.ts';

interface DraftActions {
  readonly save?: 'save' | 'updateDailyLift' | 'addFromChat' | undefined;
  /** Nothing is lost by it. */
  readonly canLeaveFreely: boolean;
  /** The generator can make another one. */
  readonly canRegenerate: boolean;
  /** It is one of the member's workouts. */
  readonly canDuplicateAndDelete: boolean;
}

/** The cloud may say no where the app says nothing. */
const meaningOf = (sets: readonly WorkoutSet[] = []): string =>
  JSON.stringify(sets, (_name, value: unknown) => value || undefined);

/** Whether a workout would be another one if the draft were saved in its place. */
export function wouldChange(version: Workout | undefined, draft: DraftWorkout): boolean {
  if (!version) return true;
  const isSame = (name: 'title' | 'description' | 'assetId' | 'coachId') =>
    (draft[name] ?? '') === (version[name] ?? '');
  return !(
    isSame('title') &&
    isSame('description') &&
    isSame('assetId') &&
    isSame('coachId') &&
    meaningOf(toSets(draft)) === meaningOf(version.sets)
  );
}

/** What the member can do with a draft. */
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
