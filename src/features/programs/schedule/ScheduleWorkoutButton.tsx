import { Check, Plus } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Refusal } from '#design/screen/refusal.ts';
import { useTask } from '#design/screen/useTask.ts';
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
  /** What stands on that day has been loaded. */
  readonly isDayKnown: boolean;
  /** The workout as it stands on that day already. */
  readonly planned: ContentTile | undefined;
  readonly breadcrumbs: EventBreadcrumbs | undefined;
}

/** Puts a workout on a day, or takes it off again. */
export function ScheduleWorkoutButton({
  workout,
  day,
  isDayKnown,
  planned,
  breadcrumbs,
}: ScheduleWorkoutButtonProps) {
  const [changing, change] = useTask(
    async (here) => {
      if (planned) return cancelPlan(planned, day);
      const refusal = await promptWorkoutReminders(here);
      await planWorkout(workout, day, breadcrumbs);
      if (refusal) throw new Refusal(refusal);
    },
    planned ? programsTexts.failedToDeleteWorkout : programsTexts.failedToAddWorkout,
  );
  // What a program has put there goes with the program alone.
  const isFixed = planned !== undefined && planned.workoutSignupId === undefined;
  return (
    <AppButton
      label={planned ? programsTexts.workoutAdded : commonTexts.addWorkout}
      leadingIcon={<Icon of={planned ? Check : Plus} />}
      loading={changing.busy}
      onTap={isFixed || !isDayKnown ? undefined : () => void change()}
      cta={{ buttonText: planned ? programsTexts.workoutRemoved : programsTexts.workoutAdded }}
    />
  );
}
