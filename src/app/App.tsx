import { useEffect } from 'react';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { useStack } from '#navigation/currentStack.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { PageStack } from './shell/PageStack.tsx';

/** Members without the tools don't load what leads to them. */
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
  /** Called once the first page is there. */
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
