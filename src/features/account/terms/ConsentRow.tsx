/*
 * Turns a document into the label of a checkbox, joining its acceptance prefix, its name and, for
 * the privacy policy, an extra phrase about health data. Phrases in that label become links
 * through HighlightedPhrasesText. The row holds no state: value and onChange pass straight on to
 * CheckboxRow.
 */
import { websiteUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { accountTexts } from '#l10n/account.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import css from './ConsentRow.module.css';

const openHealthDataPolicy = () =>
  openExternalUrl(websiteUrl('/pages/consumer-health-data/'), { kind: 'consumerHealthDataPolicy' });

const { andConsumerHealthDataPrivacyPolicy, consumerHealthDataPrivacyPolicy } = accountTexts;
/**
 * The phrase is inserted into the sentence as it stands, so the label contains exactly the text
 * that is later listed as a tappable phrase.
 */
const healthDataText = andConsumerHealthDataPrivacyPolicy(consumerHealthDataPrivacyPolicy);

interface ConsentRowProps {
  readonly document: TermsOfService;
  readonly value: boolean;
  readonly onChange: (value: boolean) => void;
  /** Called when the member taps the document's name. Without it, the name isn't a link. */
  readonly onOpen?: (() => void) | undefined;
  readonly testKey?: string | undefined;
}

/** A checkbox to accept a document. The privacy policy also links to the policy for health data. */
export function ConsentRow({ document, onOpen, ...choice }: ConsentRowProps) {
  const { acceptancePrefix, displayName = '', termsType } = document;
  // For other document types the last part is false. The filter drops it, along with a missing
  // prefix or an empty name, so the joined sentence gets no doubled spaces.
  const parts = [acceptancePrefix, displayName, termsType === 'privacy-policy' && healthDataText];
  return (
    <CheckboxRow
      {...choice}
      label={
        <HighlightedPhrasesText
          text={parts.filter(Boolean).join(' ')}
          phrases={[
            ...(onOpen ? [{ text: displayName, onTap: onOpen }] : []),
            { text: consumerHealthDataPrivacyPolicy, onTap: openHealthDataPolicy },
          ]}
          className={css.sentence}
        />
      }
    />
  );
}
