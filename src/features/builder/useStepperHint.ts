import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { useFromStore } from '#store/appStore.ts';

const saveHintSeen = () => void saveSeenFlag('hasSeenCounterPopover');

/**
 * Returns `onHintShown` for a `ValueStepper`, so that each member sees the hint only once.
 * Undefined if the member has seen it.
 */
export function useStepperHint(): (() => void) | undefined {
  const hasSeen = useFromStore(({ userSettings }) => userSettings?.hasSeenCounterPopover);
  return hasSeen ? undefined : saveHintSeen;
}
