import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/screen/runTask.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { memberMailbox } from '#store/memberMailbox.ts';

/** The card with the progress towards the goal, in the home tab, shall come into sight. */
export const trainingGoalCardWishes = memberMailbox<'see'>();

export function openTrainingGoalProgressCard(): void {
  openHomeTab('home');
  trainingGoalCardWishes.put('see');
}

const targets = () => selectFromStore((state) => state.targetScores);

/** There is no progress before the member has set a goal; right after a sign-in nobody knows whether they have. */
export const openTrainingGoalProgress = () =>
  runTask(async (here) => {
    const userId = selectFromStore(selectSignedInMemberId) ?? '';
    if (!targets())
      await here.load(() =>
        apiRequest(endpoints.targetScores, { params: { userId }, cache: true }),
      );
    if (targets()?.size) here.goTo('trainingGoals', {});
    else here.go(() => openHomeTab('home'));
  });
