import { goTo, openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { memberMailbox } from '#store/memberMailbox.ts';

/** The card with the progress towards the goal, in the home tab, shall come into sight. */
export const trainingGoalCardWishes = memberMailbox<'see'>();

export function openTrainingGoalProgressCard(): void {
  openHomeTab('home');
  trainingGoalCardWishes.put('see');
}

/** There is no progress before the member has set a goal. */
export function openTrainingGoalProgress(): void {
  if (selectFromStore((state) => state.targetScores)?.size) goTo('trainingGoals', {});
  else openHomeTab('home');
}
