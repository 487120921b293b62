import type { Here } from '#design/screen/here.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { generateWorkout } from '../generateWorkout.ts';
import type { FillOptions } from './openDraft.ts';
import { fillDraft } from './openDraft.ts';

/** Puts another workout into the draft, for the same wishes. */
function regenerate(
  here: Here,
  draft: DraftWorkout,
  changes: Partial<Workout>,
  kept?: FillOptions['kept'],
): Promise<void> {
  const { targetDuration, targetWorkoutType, duration, parentWorkout, howCreated } = draft;
  const wishes = {
    targetDuration: targetDuration ?? duration,
    targetWorkoutType,
    level: parentWorkout?.level,
  };
  return here.load(async (back) => {
    const workout = await generateWorkout(wishes);
    await fillDraft(change(workout, changes), { howCreated, kept, wishes }, back);
  });
}

/** For a draft that the generator has made. What the member has written stays. */
export function refreshMovements(here: Here, draft: DraftWorkout): Promise<void> {
  const { title, description, coachId } = draft;
  const changes = { id: undefined, createdSource: 'workoutGenerator' } as const;
  return regenerate(here, draft, changes, { title, description, coachId });
}

/** For today's workout. It keeps its name. */
export const rebuildDailyLift = (here: Here, draft: DraftWorkout): Promise<void> =>
  regenerate(here, draft, { title: draft.title, type: 'dailyLift', createdSource: 'dailyLift' });
