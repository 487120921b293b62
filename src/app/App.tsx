import { useState } from 'react';
import { Dialogs } from '#design/controls/Dialogs.tsx';
import { startNavigation } from '#navigation/startNavigation.ts';
import { PageStack } from './shell/PageStack.tsx';

export function App() {
  useState(startNavigation); // once, before the pages ask what is open
  return (
    <>
      <PageStack />
      <Dialogs />
    </>
  );
}
