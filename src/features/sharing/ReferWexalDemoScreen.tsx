import { webAddress } from '#api/hosts.ts';
import { useTask } from '#design/screen/useTask.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { copyLink, sendLink } from './giveLink.ts';
import { ReferPage } from './parts/ReferPage.tsx';

/** Shares a link to the page where friends can book a demo of the trainer. */
export function ReferWexalDemoScreen() {
  const link = webAddress('/pages/try-wexal');
  const [, share] = useTask(() => sendLink(link, sharingTexts.tryWexal));
  const [, copy] = useTask((here) => copyLink(here, link));
  return (
    <ReferPage
      title={sharingTexts.demoWithAFriend}
      screenTitle="Refer Wexal Demo"
      heading={sharingTexts.referWexalDemoTitle}
      text={sharingTexts.referWexalDemoDescription}
      onShare={() => void share()}
      onCopy={() => void copy()}
    />
  );
}
