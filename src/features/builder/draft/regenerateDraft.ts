import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { tell, withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { generateWorkout } from '../generateWorkout.ts';
import { tryToFillDraft } from './openDraft.ts';

const wishesOf = ({
  targetDuration,
  targetWorkoutType,
  duration,
  parentWorkout,
}: DraftWorkout) => ({
  targetDuration: targetDuration ?? duration,
  targetWorkoutType,
  level: parentWorkout?.level,
});

/** Puts another workout into the draft, for the same wishes. Gives whether there was one. */
async function regenerate(
  draft: DraftWorkout,
  asDraft: (workout: Workout) => Workout,
): Promise<boolean> {
  const wishes = wishesOf(draft);
  const workout = await generateWorkout(wishes);
  return workout !== undefined && tryToFillDraft(asDraft(workout), { wishes });
}

/** For a draft that the generator has made. */
export async function refreshMovements(draft: DraftWorkout): Promise<void> {
  const isDone = await runWithProgressWhenOnline(
    () =>
      regenerate(draft, (workout) =>
        change(workout, { id: undefined, createdSource: 'workoutGenerator' }),
      ),
    withProgress,
  );
  if (isDone === false) await tell(commonTexts.error, builderTexts.failedToCreateWorkout);
}

/** For today's workout. It keeps its name. */
export async function rebuildDailyLift(draft: DraftWorkout): Promise<void> {
  const { title } = draft;
  const isDone = await withProgress(() =>
    regenerate(draft, (workout) =>
      change(workout, { title, type: 'dailyLift', createdSource: 'dailyLift' }),
    ),
  );
  if (!isDone) showAppSnackBar(builderTexts.generateWorkoutError);
}
