import { Suspense } from 'react';
import { readAddress } from '#navigation/location.ts';
import { useAddress } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { screens } from './routes/screens.ts';

export function App() {
  const name = readAddress(useAddress())?.name ?? 'notFound';
  const member = useFromStore(selectSignedInMember);
  const Screen = screens[name];
  return (
    <Suspense>
      {Screen ? <Screen /> : <h1>{name}</h1>}
      {member && <p>{member.firstName}</p>}
    </Suspense>
  );
}
