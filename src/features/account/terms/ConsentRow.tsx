import { webAddress } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { accountTexts } from '#l10n/account.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import css from './ConsentRow.module.css';

const openHealthDataPolicy = () =>
  openExternalUrl(webAddress('/pages/consumer-health-data/'), { kind: 'consumerHealthDataPolicy' });

const { andConsumerHealthDataPrivacyPolicy, consumerHealthDataPrivacyPolicy } = accountTexts;
const healthDataText = andConsumerHealthDataPrivacyPolicy(consumerHealthDataPrivacyPolicy);

interface ConsentRowProps {
  readonly document: TermsOfService;
  readonly value: boolean;
  readonly onChange: (value: boolean) => void;
  /** Makes a link of the document's name. */
  readonly onOpen?: (() => void) | undefined;
  readonly testKey?: string | undefined;
}

/** The sentence with which a member accepts a document. The privacy policy has a companion. */
export function ConsentRow({ document, onOpen, ...choice }: ConsentRowProps) {
  const { acceptancePrefix, displayName = '', termsType } = document;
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
