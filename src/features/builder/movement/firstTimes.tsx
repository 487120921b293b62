import type { TaskContext } from '#design/hooks/taskContext.ts';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { browseTexts } from '#l10n/browse.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { selectFromStore } from '#store/appStore.ts';

// Explanations that the builder shows only once. They don't wait until the server has saved that
// they were shown.

type Seen = 'hasSeenWarmUpSetsModal' | 'hasSeenCustomMovementDescriptions';

/** Returns true on the first call, and false from then on. */
function isFirstTime(flag: Seen): boolean {
  if (selectFromStore(({ userSettings }) => userSettings?.[flag])) return false;
  void saveSeenFlag(flag);
  return true;
}

export function explainWarmUp(): void {
  if (isFirstTime('hasSeenWarmUpSetsModal'))
    void showAlert(browseTexts.warmUpModalTitle, browseTexts.warmUpModalContent);
}

/**
 * Suggests describing a custom movement, the first time one is added. Returns true if the member
 * wants to.
 */
export async function suggestDescription(context: TaskContext): Promise<boolean> {
  if (!isFirstTime('hasSeenCustomMovementDescriptions')) return false;
  const choice = await context.showModal<'describe' | 'skip'>({
    title: builderTexts.describeCustomMovement,
    message: builderTexts.describeCustomMovementBody,
    buttons: [
      { label: builderTexts.addDescription, action: () => 'describe' },
      { label: commonTexts.skip, action: () => 'skip' },
    ],
  });
  return choice !== 'skip';
}
