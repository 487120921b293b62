/*
 * Offers a link to the demo page of the website for sending or copying, with ReferPage as the
 * layout and one task for each action.
 */
import { websiteUrl } from '#api/hosts.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { ReferPage } from './parts/ReferPage.tsx';
import { copyLink, sendLink } from './sendLink.ts';

/** Shares a link to the page where friends can book a demo of the trainer. */
export function ReferWexalDemoScreen() {
  // Unlike the referral link, this one is built without waiting, so both tasks can use it
  // directly.
  const link = websiteUrl('/pages/try-wexal');
  const [, share] = useTask(() => sendLink(link, sharingTexts.tryWexal));
  const [, copy] = useTask((context) => copyLink(context, link));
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
