import { useState } from 'react';
import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useTask } from '#design/screen/useTask.ts';
import { claimOrder } from '#features/shop/claimOrder.ts';
import { OrderFields } from '#features/shop/OrderFields.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';

const finish = () => goTo('signUpWelcome', {});

/** For a new member whose trainer is on its way. */
export function SignUpLinkYourOrderScreen() {
  const [order, setOrder] = useState({ orderId: '', zipCode: '' });
  const visit = useVisit();
  const [, goOn] = useTask(async () => {
    const { orderId, zipCode } = order;
    if (orderId === '' || zipCode === '') return showAppSnackBar(onboardingTexts.fillInAllFields);
    const claimed = await runWithProgressWhenOnline(async () => ({
      problem: await claimOrder(orderId, zipCode),
    }));
    if (!claimed || visit.aborted) return;
    if (claimed.problem === undefined) finish();
    else showAppSnackBar(claimed.problem);
  });
  return (
    <QuestionnairePage
      step="signUpLinkYourOrder"
      title={onboardingTexts.createAccount}
      question={onboardingTexts.linkYourOrder}
      onContinue={goOn}
      onSkip={finish}
    >
      <OrderFields order={order} onChange={setOrder} onSubmitted={goOn} />
    </QuestionnairePage>
  );
}
