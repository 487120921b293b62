/*
 * Shows the two consents of the sign-up as rows, and keeps their answers in the shared sign-up
 * form. A tap on a row writes one answer through the form's actions, while opening a document runs
 * `read`, which writes both answers together when the reading ends. The documents themselves come
 * from the app store, and `loadPolicies` is the load that `AsyncContent` follows meanwhile.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { requiredTerms } from '#models/account/termsValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadLegalDocuments } from '../loadBeforeSignIn.ts';
import { ConsentRow } from '../terms/ConsentRow.tsx';
import type { RequiredDocument } from '../terms/readDocument.ts';
import { readDocument } from '../terms/readDocument.ts';
import css from './PolicyConsents.module.css';
import { signUpForm } from './signUpForm.ts';

/**
 * Defined outside the component, so `useLoad` gets the same function on each render.
 */
const loadPolicies = () => loadLegalDocuments('terms-of-service', 'privacy-policy');

const { agreedToTerms, acceptedPrivacy } = signUpForm.actions;

async function read(context: TaskContext, document: RequiredDocument): Promise<void> {
  const { agreedToTOS, acceptedPrivacyPolicy = false } = signUpForm.read();
  const isAccepted = { 'terms-of-service': agreedToTOS, 'privacy-policy': acceptedPrivacyPolicy };
  // The consents given so far, as document types. With the terms agreed to and the privacy policy
  // open, this is `['terms-of-service']`.
  const before = requiredTerms.filter((type) => isAccepted[type]);
  const accepted = await readDocument(document, before);
  // Both answers are replaced by what the reading returned, so a consent that was given before is
  // withdrawn if its type is missing from `accepted`.
  context.go(() => {
    agreedToTerms(accepted.includes('terms-of-service'));
    acceptedPrivacy(accepted.includes('privacy-policy'));
  });
}

/** The consents that are required for the sign-up, with links to the documents. */
export function PolicyConsents() {
  const { agreedToTOS, acceptedPrivacyPolicy = false } = signUpForm.use((form) => form);
  const [, open] = useTask(read);
  const terms = useFromStore((state) => state.termsOfService);
  const policy = useFromStore((state) => state.privacyPolicy);
  // The value stays empty until both documents are in the store, so one row can't appear without
  // the other.
  return (
    <AsyncContent load={useLoad(loadPolicies)} value={terms && policy && { terms, policy }}>
      {(known) => (
        <div className={css.consents}>
          <ConsentRow
            document={known.terms}
            value={agreedToTOS}
            onChange={agreedToTerms}
            onOpen={() => void open('terms-of-service')}
            testKey="e2e:agreed-to-tos"
          />
          <ConsentRow
            document={known.policy}
            value={acceptedPrivacyPolicy}
            onChange={acceptedPrivacy}
            onOpen={() => void open('privacy-policy')}
            testKey="e2e:accept-privacy-policy"
          />
        </div>
      )}
    </AsyncContent>
  );
}
