import type { TermsOfService } from '#models/account/terms.ts';
import { accountTexts } from '../account.ts';

/** What the member ticks: "I agree to the Terms of Service". The display name links to the terms. */
export const acceptanceLine = ({
  acceptancePrefix = '',
  displayName = '',
}: TermsOfService): string => `${acceptancePrefix} ${displayName}`;

/** The privacy policy comes with a second one, for states that protect health data by law. */
export const privacyAcceptanceLine = (policy: TermsOfService): string =>
  [
    acceptanceLine(policy),
    accountTexts.consumerHealthDataConjunction,
    accountTexts.consumerHealthDataPrivacyPolicy,
    accountTexts.ifApplicable,
  ].join(' ');
