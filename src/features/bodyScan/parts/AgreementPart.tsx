/*
 * Renders one agreement from its terms, with a link to the privacy policy and a switch. It keeps
 * no state of its own: the parent passes in whether the agreement is accepted and must update that
 * in `onChange`.
 */
import { useId, useMemo } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AppSwitch } from '#design/choices/AppSwitch.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import { agreementText } from '../agreements.ts';
import css from './AgreementPart.module.css';

interface AgreementPartProps {
  readonly terms: TermsOfService;
  readonly isAccepted: boolean;
  readonly onChange: (isAccepted: boolean) => void;
  readonly onOpenPolicy: () => void;
}

/** Shows the full text of an agreement, with a switch to accept it. */
export function AgreementPart({ terms, isAccepted, onChange, onOpenPolicy }: AgreementPartProps) {
  // Ties the label to the switch, and stays unique when several agreements are on one page.
  const id = useId();
  // Toggling the switch renders this again, but the text is only converted anew when the content
  // changes.
  const text = useMemo(() => agreementText(terms.content), [terms.content]);
  return (
    <section aria-label={terms.displayName} className={css.agreement}>
      <p className={css.text}>
        {text}{' '}
        <Tappable onTap={onOpenPolicy} className={css.link}>
          {commonTexts.privacyPolicy}
        </Tappable>
      </p>
      <label htmlFor={id} className={css.choice}>
        <span>{terms.acceptancePrefix}</span>
        <AppSwitch id={id} value={isAccepted} onChange={onChange} />
      </label>
    </section>
  );
}
