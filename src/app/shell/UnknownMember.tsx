import { useLoad } from '#design/hooks/useLoad.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { goTo } from '#navigation/navigator.ts';
import { isSignedIn, selectStartScreen } from '#navigation/redirects.ts';
import { findMember } from '../startup/memberData.ts';

async function openWithMember(): Promise<void> {
  const memberId = await findMember();
  if (memberId === undefined && isSignedIn())
    throw new Error('The member of this session could not be loaded');
  const start = selectStartScreen();
  if (start !== 'app') goTo(start, {}); // for 'app', the tabs appear without navigation
}

/**
 * Shown in place of the tabs while the member of a restored session is unknown. Loads the member.
 */
export const UnknownMember = () => <LoadStatus load={useLoad(openWithMember)} />;
