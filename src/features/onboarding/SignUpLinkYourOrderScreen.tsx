/*
 * Keeps the order in a draft that starts from emptyOrder, with problemOfOrder as its check and
 * claimOrder as its save. The button and the fields share order.submit, so both ways of submitting
 * take the same path.
 */
import { useDraft } from '#design/hooks/useDraft.ts';
import { claimOrder, emptyOrder, problemOfOrder } from '#features/shop/claimOrder.ts';
import { OrderFields } from '#features/shop/OrderFields.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';

/** Links a trainer order. Shown to new members who are waiting for the delivery. */
export function SignUpLinkYourOrderScreen() {
  const order = useDraft({
    savedValue: emptyOrder,
    problemOf: problemOfOrder,
    save: claimOrder,
    // The same page as in onSkip, which gets there without claiming an order.
    onSaved: (context) => context.goTo('signUpWelcome', {}),
  });
  return (
    <QuestionnairePage
      step="signUpLinkYourOrder"
      title={onboardingTexts.createAccount}
      question={onboardingTexts.linkYourOrder}
      onContinue={order.submit}
      onSkip={() => goTo('signUpWelcome', {})}
    >
      <OrderFields order={order.value} onChange={order.change} onSubmitted={order.submit} />
    </QuestionnairePage>
  );
}
