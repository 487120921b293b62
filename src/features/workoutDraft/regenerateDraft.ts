import type { TaskContext } from '#design/hooks/taskContext.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { generateWorkout } from './generateWorkout.ts';
import type { FillOptions } from './openDraft.ts';
import { fillDraft } from './openDraft.ts';

/** Replaces the draft with a newly generated workout that has the same settings. */
function regenerate(
  context: TaskContext,
  draft: DraftWorkout,
  changes: Partial<Workout>,
  overrides?: FillOptions['overrides'],
): Promise<void> {
  const { targetDuration, targetWorkoutType, duration, parentWorkout, howCreated } = draft;
  const generatorOptions = {
    targetDuration: targetDuration ?? duration,
    targetWorkoutType,
    level: parentWorkout?.level,
  };
  return context.load(async (back) => {
    const workout = await generateWorkout(generatorOptions);
    await fillDraft(change(workout, changes), { howCreated, overrides, generatorOptions }, back);
  });
}

/**
 * Generates new movements for a generated draft. The title, description and coach stay. The next
 * save still finds the workout if the response to an earlier one was lost.
 */
export function refreshMovements(context: TaskContext, draft: DraftWorkout): Promise<void> {
  const { title, description, coachId, otherWorkoutIds, sentTitle } = draft;
  const changes = { id: undefined, createdSource: 'workoutGenerator' } as const;
  const overrides = { title, description, coachId, otherWorkoutIds, sentTitle };
  return regenerate(context, draft, changes, overrides);
}

/** Generates a new version of today's workout. The title stays. */
export const rebuildDailyLift = (context: TaskContext, draft: DraftWorkout): Promise<void> =>
  regenerate(context, draft, { title: draft.title, type: 'dailyLift', createdSource: 'dailyLift' });
