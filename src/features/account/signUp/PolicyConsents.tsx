import { Loaded } from '#design/screen/Loaded.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadLegalDocuments } from '../loadBeforeSignIn.ts';
import { ConsentRow } from '../terms/ConsentRow.tsx';
import css from './PolicyConsents.module.css';
import { signUpForm } from './signUpForm.ts';

const loadPolicies = () => loadLegalDocuments('terms-of-service', 'privacy-policy');

const { agreedToTerms, acceptedPrivacy } = signUpForm.actions;

async function readPrivacyPolicy(visit: AbortSignal): Promise<void> {
  const isChecked = signUpForm.read().acceptedPrivacyPolicy ?? false;
  const answer = await goTo('updatedPrivacyPolicy', { fullScreenDialog: true, isChecked });
  if (answer !== undefined && !visit.aborted) acceptedPrivacy(answer);
}

/** Whoever accepts the terms on their page reads the privacy policy next. */
async function readTerms(visit: AbortSignal): Promise<void> {
  const isToSChecked = signUpForm.read().agreedToTOS;
  const answer = await goTo('updatedTermsOfService', { fullScreenDialog: true, isToSChecked });
  if (visit.aborted) return;
  agreedToTerms(answer?.isAccepted ?? false);
  if (answer?.isContinued && !signUpForm.read().acceptedPrivacyPolicy)
    await readPrivacyPolicy(visit);
}

/** What a new member agrees to, with the way to read it. */
export function PolicyConsents() {
  const { agreedToTOS, acceptedPrivacyPolicy = false } = signUpForm.use((form) => form);
  const visit = useVisit();
  const terms = useFromStore((state) => state.termsOfService);
  const policy = useFromStore((state) => state.privacyPolicy);
  return (
    <Loaded load={useLoad(loadPolicies)} value={terms && policy && { terms, policy }}>
      {(known) => (
        <div className={css.consents}>
          <ConsentRow
            document={known.terms}
            value={agreedToTOS}
            onChange={agreedToTerms}
            onOpen={() => void readTerms(visit)}
            testKey="e2e:agreed-to-tos"
          />
          <ConsentRow
            document={known.policy}
            value={acceptedPrivacyPolicy}
            onChange={acceptedPrivacy}
            onOpen={() => void readPrivacyPolicy(visit)}
            testKey="e2e:accept-privacy-policy"
          />
        </div>
      )}
    </Loaded>
  );
}
