/*
 * Asks members to accept the terms of the AR services before the AR view uses them. The store
 * decides whether to ask at all; the modal's button then saves the seen flag and lets the caller
 * go on.
 */
import { appStoreUrl, arPrivacyPolicyUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import css from './askForArServices.module.css';

const { arTermsBeforeFirstLink, arTermsFirstLink, arTermsAfterFirstLink } = placementTexts;
const { arTermsGooglePrivacyPolicy } = placementTexts;

/**
 * The phrases are the same strings that the text is joined from, so each one occurs in it
 * literally and can become a link.
 */
const Disclaimer = () => (
  <HighlightedPhrasesText
    text={[
      arTermsBeforeFirstLink,
      arTermsFirstLink,
      arTermsAfterFirstLink,
      arTermsGooglePrivacyPolicy,
    ].join('')}
    phrases={[
      {
        text: arTermsFirstLink,
        onTap: () => openExternalUrl(appStoreUrl('/store/apps/details?id=com.google.ar.core')),
      },
      {
        text: arTermsGooglePrivacyPolicy,
        onTap: () => openExternalUrl(arPrivacyPolicyUrl()),
      },
    ]}
    className={css.terms}
  />
);

/** Shows members once which external services the AR view uses. Returns true if they continue. */
export async function askForArServices(signal: AbortSignal): Promise<boolean> {
  const isMember = selectFromStore(selectSignedInMemberId) !== undefined;
  const isKnown = selectFromStore((state) => state.userSettings?.hasSeenARCoreDisclaimer);
  // Visitors pass without being asked, as the flag belongs to a member's settings. A member whose
  // settings aren't in the store is asked.
  if (isKnown || !isMember) return true;
  const remember = () => {
    // Not awaited: the member goes on at once, whether or not the flag gets saved.
    void saveSeenFlag('hasSeenARCoreDisclaimer');
    return true;
  };
  const answer = await showAppModal<boolean>(
    {
      title: placementTexts.termsAndConditions,
      body: <Disclaimer />,
      barrierDismissible: false,
      buttons: [{ label: commonTexts.gotIt, action: remember }],
    },
    signal,
  );
  // Only the `true` from `remember` counts, so a modal that ends without that answer yields false.
  return answer === true;
}
