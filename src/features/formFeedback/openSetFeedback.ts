import { currentScreenTitle } from '#design/buttons/reportTap.ts';
import { goTo } from '#navigation/navigator.ts';

/** Opens the clips of a set. */
export const openSetFeedback = (workoutHistoryId: string, workoutSetActivityId: string) =>
  goTo('wexalVisionSetFeedback', {
    workoutHistoryId,
    workoutSetActivityId,
    fromWhere: currentScreenTitle(),
  });
