import { useEffect } from 'react';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { useStack } from '#navigation/currentStack.ts';
import { PageStack } from './shell/PageStack.tsx';

interface AppProps {
  /** Called once the first page is there. */
  readonly onShown: () => void;
}

export function App({ onShown }: AppProps) {
  useEffect(onShown, [onShown]);
  return (
    <>
      <PageStack pages={useStack().pages} />
      <Dialogs />
    </>
  );
}
