/*
 * Runs a chain of checks, each of which can end the start early, and only then makes sure that the
 * workout has its sets and navigates to the player.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { loadWholeWorkout } from '#features/player/playerRequests.ts';
import { offerWorkoutResume } from '#features/player/session/offerWorkoutResume.ts';
import { unlockAutoplay } from '#host/unlockAutoplay.ts';
import { commonTexts } from '#l10n/common.ts';
import { shellTexts } from '#l10n/shell.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { returnTo } from '#navigation/navigator.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import type { Origin } from '../DetailsView.ts';

/**
 * Opens the player on the phone. If the previous workout was interrupted, the member first decides
 * what to do with it. Also warns of an upcoming maintenance.
 */
export async function startWorkout(
  context: TaskContext,
  workout: Workout,
  origin: Origin,
): Promise<void> {
  if (returnTo('mobilePlayer')) return; // return to the paused workout
  // Comes before the first await, because browsers tie the permission to play media to the
  // member's tap, which may have expired once a dialog has been answered.
  unlockAutoplay();
  if (!(await offerWorkoutResume())) return;
  const { fromWherePage: fromWhere, fromWhereSubPage, breadcrumbs: entrySource } = origin;
  // Without the flag the first operand is already true and no dialog opens. With it, the start
  // depends on the dialog's result, which the first button sets to true.
  const shouldStart =
    !isFeatureFlagOn('server_maintenance_upcoming') ||
    (await context.showModal<boolean>({
      title: shellTexts.systemMaintenanceWarningTitle,
      message: shellTexts.systemMaintenanceWorkoutWarning,
      buttons: [
        { label: commonTexts.continueText, action: () => true },
        { label: commonTexts.close },
      ],
    }));
  if (!shouldStart) return;
  await runWhenOnline(async () => {
    // An empty list counts as missing too, because its length is 0.
    const whole = workout.sets?.length
      ? workout
      : await context.load(() => loadWholeWorkout(workout));
    const extra = { workout: whole, fromWhere, fromWhereSubPage, entrySource };
    context.goTo('mobilePlayer', { extra });
  });
}
