import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createSessionChannel } from '#store/sessionChannel.ts';

/** Requests to scroll to the training goals on the home tab. */
export const trainingGoalCardRequests = createSessionChannel<'see'>();

export function openTrainingGoalProgressCard(): void {
  openHomeTab('home');
  trainingGoalCardRequests.put('see');
}

const targets = () => selectFromStore((state) => state.targetScores);

/**
 * Opens the progress of the training goals, or the home tab if the member has no goals. Loads the
 * goals first if they aren't in the store.
 */
export const openTrainingGoalProgress = () =>
  runTask(async (context) => {
    const userId = selectFromStore(selectSignedInMemberId) ?? '';
    if (!targets())
      await context.load(() =>
        apiRequest(endpoints.targetScores, { params: { userId }, cache: true }),
      );
    if (targets()?.size) context.goTo('trainingGoals', {});
    else context.go(() => openHomeTab('home'));
  });
