/*
 * Shows the account terms and writes the new member's answer to the shared sign-up form. The
 * content is Markdown, which is converted to HTML before it is displayed; the async option is off
 * so that the parser returns a string, not a promise. The buttons are part of the loaded content,
 * so nobody can answer before the terms are there.
 */
import { marked } from 'marked';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadLegalDocuments } from '../loadBeforeSignIn.ts';
import { signUpForm } from '../signUp/signUpForm.ts';
import { openLinkInDocument } from './openLinkInDocument.ts';
import css from './TermsOfServiceScreen.module.css';

/** The terms that a new member accepts during sign-up. */
export function TermsOfServiceScreen({ close }: PageProps<'termsOfService'>) {
  const terms = useFromStore((state) => state.legacyToS);
  const load = useLoad(loadLegalDocuments, 'create-account');
  // Cancelling writes to the form as well: it withdraws an earlier agreement and clears its
  // timestamp. Accepting sets the timestamp unless the privacy policy was explicitly declined,
  // because an undefined answer counts as accepted there.
  const decide = (isAccepted: boolean) => () => {
    signUpForm.actions.agreedToTerms(isAccepted);
    close();
  };
  return (
    <PageScaffold title={commonTexts.termsOfService}>
      <AsyncContent load={load} value={terms}>
        {({ content }) => (
          <>
            <HtmlText
              html={marked.parse(content, { async: false })}
              onLinkTap={openLinkInDocument}
            />
            <div className={css.decision}>
              <AppButton
                label={accountTexts.accept}
                minWidth={193}
                onTap={decide(true)}
                cta={{ buttonText: accountTexts.accept }}
              />
              <AppButton
                label={commonTexts.cancel}
                kind="text"
                minWidth={193}
                onTap={decide(false)}
                cta={{ buttonText: commonTexts.cancel }}
              />
            </div>
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
