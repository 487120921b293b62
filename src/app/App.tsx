import { useEffect } from 'react';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { useStack } from '#navigation/currentStack.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { PageStack } from './shell/PageStack.tsx';

/**
 * Enables the gestures that open the developer tools. Their code is only loaded for members with
 * the tools.
 */
function useDeveloperGestures(): void {
  const isOn = useFeatureFlag('mobile_developer_tools');
  useEffect(() => {
    if (!isOn) return;
    const gestures = import('#features/developerTools/gestures/followGestures.ts');
    const following = gestures.then(({ followGestures }) => followGestures());
    return () => void following.then((stop) => stop());
  }, [isOn]);
}

interface AppProps {
  /** Called when the first page has rendered. */
  readonly onShown: () => void;
}

export function App({ onShown }: AppProps) {
  useEffect(onShown, [onShown]);
  useDeveloperGestures();
  return (
    <>
      <PageStack pages={useStack().pages} />
      <Dialogs />
    </>
  );
}
