/*
 * Shows a loaded document above a checkbox and two buttons, and turns each way of leaving into a
 * decision for the caller. The checkbox state lives here until then, so ticking it alone reports
 * nothing.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import type { DocumentDecision } from '#models/navigation/extras.ts';
import { ConsentRow } from './ConsentRow.tsx';
import css from './DocumentToAccept.module.css';
import { openLinkInDocument } from './openLinkInDocument.ts';

interface DocumentToAcceptProps {
  readonly load: Load;
  /**
   * Undefined until it is loaded. The checkbox and both buttons are left out meanwhile, but the
   * close action stays.
   */
  readonly document: TermsOfService | undefined;
  readonly isChecked: boolean;
  readonly onDecided: (decision: DocumentDecision) => void;
}

/** A legal document, with the checkbox to accept it. */
export function DocumentToAccept(props: DocumentToAcceptProps) {
  const { load, document, onDecided } = props;
  // The prop is only the starting value. Later changes to it don't reach the checkbox.
  const [isChecked, setChecked] = useState(props.isChecked);
  // Returns a handler instead of deciding at once. Closing reports the checkbox as it stands,
  // without continuing. Continue has a handler only while the box is checked, so it can report
  // acceptance outright, and the refusal reports false even if the box is checked.
  const decide = (isAccepted: boolean, isContinued: boolean) => () =>
    onDecided({ isAccepted, isContinued });
  return (
    <PageScaffold
      leftAction={<CloseAction onTap={decide(isChecked, false)} />}
      bottom={
        document && (
          <div className={css.decision}>
            <ConsentRow document={document} value={isChecked} onChange={setChecked} />
            <AppButton
              label={commonTexts.continueText}
              onTap={isChecked ? decide(true, true) : undefined}
              cta={{ buttonText: commonTexts.continueText }}
            />
            <AppButton
              label={commonTexts.noThanks}
              kind="text"
              onTap={decide(false, false)}
              cta={{ buttonText: commonTexts.noThanks }}
            />
          </div>
        )
      }
    >
      <AsyncContent load={load} value={document}>
        {({ content }) => <HtmlText html={content} onLinkTap={openLinkInDocument} />}
      </AsyncContent>
    </PageScaffold>
  );
}
