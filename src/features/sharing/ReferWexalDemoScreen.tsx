import { webAddress } from '#api/hosts.ts';
import { runTask } from '#design/screen/runTask.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { copyLink, sendLink } from './giveLink.ts';
import { ReferPage } from './parts/ReferPage.tsx';

/** Sends a friend to where a demo of the trainer can be booked. */
export function ReferWexalDemoScreen() {
  const link = webAddress('/pages/try-wexal');
  return (
    <ReferPage
      title={sharingTexts.demoWithAFriend}
      screenTitle="Refer Wexal Demo"
      heading={sharingTexts.referWexalDemoTitle}
      text={sharingTexts.referWexalDemoDescription}
      onShare={() => void runTask(() => sendLink(link, sharingTexts.tryWexal))}
      onCopy={() => void runTask((here) => copyLink(here, link))}
    />
  );
}
