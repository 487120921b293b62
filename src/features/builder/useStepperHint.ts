import { saveSeen } from '#features/profile/saveSeen.ts';
import { useFromStore } from '#store/appStore.ts';

const saveHintSeen = () => void saveSeen('hasSeenCounterPopover');

/**
 * Returns `onHintShown` for a `ValueStepper`, so that each member sees the hint only once. Undefined
 * if the member has seen it.
 */
export function useStepperHint(): (() => void) | undefined {
  const hasSeen = useFromStore(({ userSettings }) => userSettings?.hasSeenCounterPopover);
  return hasSeen ? undefined : saveHintSeen;
}
