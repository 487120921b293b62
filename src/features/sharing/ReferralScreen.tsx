/*
 * Presents the referral offer and shares or copies the personal link of the signed-in member. The
 * link is obtained inside the tasks, so the page can be used before it has loaded, and a failure
 * shows up only on a tap. The referrals are loaded into the store, from which the page reads their
 * number and shows a row for the list if there are some.
 */
import { websiteUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { sharingTexts } from '#l10n/sharing.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { ReferPage } from './parts/ReferPage.tsx';
import { useReferralLink } from './parts/useReferralLink.ts';
import { loadReferrals } from './referralRequests.ts';
import { copyLink, sendLink } from './sendLink.ts';

function useOffer() {
  // Both flags are read before the first return, because hooks must run in the same order on every
  // render. The second one matters only if the first is on: with the enhanced flag off and the
  // increased flag on, the offer is still one free month.
  const isEnhanced = useFeatureFlag('mobile_enhanced_referral');
  const isIncreased = useFeatureFlag('mobile_increase_referral_incentive');
  if (!isEnhanced)
    return {
      heading: sharingTexts.referAFriendGetOneFreeMonth,
      text: sharingTexts.referralBody,
    };
  return {
    heading: sharingTexts.referAFriendGetThreeFreeMonths,
    text: isIncreased
      ? sharingTexts.referralBodyThreeMonths
      : sharingTexts.referralBodyThreeMonthsLegacy,
  };
}

/** Explains the reward for referring a friend, and shares the member's referral link. */
export function ReferralScreen() {
  const email = useFromStore((state) => selectSignedInMember(state)?.email);
  // Counts as 0 until the store has a value, which keeps the row hidden.
  const referrals = useFromStore((state) => state.successfulReferrals) ?? 0;
  useLoad(loadReferrals, email);
  const obtainLink = useReferralLink(email);
  // If obtaining the link fails, the await throws and nothing is sent; copying works the same way.
  const [, share] = useTask(async (context) =>
    sendLink(await obtainLink(context), sharingTexts.referralLink),
  );
  const [, copy] = useTask(async (context) => copyLink(context, await obtainLink(context)));
  // useOffer is a hook although it is called within the markup, so it must stay unconditional.
  return (
    <ReferPage
      title={sharingTexts.referralProgram}
      screenTitle="Referral"
      {...useOffer()}
      onShare={() => void share()}
      onCopy={() => void copy()}
      footer={
        <TextActionButton
          label={sharingTexts.referralTermsAndConditions}
          onTap={() =>
            openExternalUrl(websiteUrl('/pages/referralterms'), { kind: 'referralTerms' })
          }
        />
      }
    >
      {referrals > 0 && (
        <ListRow
          title={`${sharingTexts.yourReferrals.toUpperCase()} (${referrals})`}
          onTap={() => goTo('referralsList', {})}
        />
      )}
    </ReferPage>
  );
}
