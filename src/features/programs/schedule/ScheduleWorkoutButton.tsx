import { Check, Plus } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { basicTexts } from '#l10n/basic.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { promptWorkoutReminders } from '../promptWorkoutReminders.ts';
import { cancelPlan, planWorkout } from './planWorkout.ts';

interface ScheduleWorkoutButtonProps {
  readonly workout: Workout;
  readonly day: string;
  /** Loads the schedule of the selected day. */
  readonly load: Load;
  /** The workout on the selected day. Undefined unless it is already scheduled there. */
  readonly planned: ContentTile | undefined;
  readonly breadcrumbs: EventBreadcrumbs | undefined;
}

/** Adds a workout to a day, or removes it. */
export function ScheduleWorkoutButton({
  workout,
  day,
  load,
  planned,
  breadcrumbs,
}: ScheduleWorkoutButtonProps) {
  // The member may leave and open the page again while the first request is pending.
  const [, choose, isSaving] = useOptimisticValue(`schedule:${workout.id} ${day}`, {
    savedValue: planned !== undefined,
    save: () => (planned ? cancelPlan(planned, day) : planWorkout(workout, day, breadcrumbs)),
    failure: planned ? programsTexts.failedToDeleteWorkout : programsTexts.failedToAddWorkout,
    isShownAfterSave: true,
  });
  const [changing, change] = useTask(async (context) => {
    if (planned) return choose(false);
    const refusal = await promptWorkoutReminders(context);
    await choose(true);
    if (refusal) throw new UserFacingError(refusal);
  }, programsTexts.failedToAddWorkout);
  // The workout may already be on a day that failed to load.
  if (load.error !== undefined && !planned)
    return <AppButton label={basicTexts.tryAgain} onTap={load.reload} />;
  // Workouts that a program has scheduled can't be removed one by one.
  const isFixed = planned !== undefined && planned.workoutSignupId === undefined;
  return (
    <>
      <AppButton
        label={planned ? programsTexts.workoutAdded : commonTexts.addWorkout}
        leadingIcon={<Icon of={planned ? Check : Plus} />}
        loading={changing.busy || isSaving}
        onTap={isFixed || load.busy ? undefined : () => void change()}
        cta={{ buttonText: planned ? programsTexts.workoutRemoved : programsTexts.workoutAdded }}
      />
      <TapShield key={String(planned !== undefined)} />
    </>
  );
}
