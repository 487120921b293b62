import { webAddress } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { copyLink, sendLink } from './giveLink.ts';
import { ReferPage } from './parts/ReferPage.tsx';
import { useReferralLink } from './parts/useReferralLink.ts';
import { loadReferrals } from './referralRequests.ts';

function useOffer() {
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
  const referrals = useFromStore((state) => state.successfulReferrals) ?? 0;
  useLoad(loadReferrals, email);
  const obtainLink = useReferralLink(email);
  const [, share] = useTask(async (here) =>
    sendLink(await obtainLink(here), sharingTexts.referralLink),
  );
  const [, copy] = useTask(async (here) => copyLink(here, await obtainLink(here)));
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
            openExternalUrl(webAddress('/pages/referralterms'), { kind: 'referralTerms' })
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
