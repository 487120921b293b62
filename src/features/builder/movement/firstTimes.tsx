import { tell } from '#design/layer/showAppModal.tsx';
import type { Here } from '#design/screen/here.ts';
import { saveSeen } from '#features/profile/saveSeen.ts';
import { browseTexts } from '#l10n/browse.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { selectFromStore } from '#store/appStore.ts';

// What the builder explains once. The answer of the cloud is not worth waiting for.

type Seen = 'hasSeenWarmUpSetsModal' | 'hasSeenCustomMovementDescriptions';

/** Whether it is the first time; from now on it isn't. */
function isFirstTime(what: Seen): boolean {
  if (selectFromStore(({ userSettings }) => userSettings?.[what])) return false;
  void saveSeen(what);
  return true;
}

export function explainWarmUp(): void {
  if (isFirstTime('hasSeenWarmUpSetsModal'))
    void tell(browseTexts.warmUpModalTitle, browseTexts.warmUpModalContent);
}

/** Suggests to describe a movement of one's own. Gives whether the member wants to. */
export async function suggestDescription(here: Here): Promise<boolean> {
  if (!isFirstTime('hasSeenCustomMovementDescriptions')) return false;
  const wish = await here.ask<'describe' | 'skip'>({
    title: builderTexts.describeCustomMovement,
    message: builderTexts.describeCustomMovementBody,
    buttons: [
      { label: builderTexts.addDescription, action: () => 'describe' },
      { label: commonTexts.skip, action: () => 'skip' },
    ],
  });
  return wish !== 'skip';
}
