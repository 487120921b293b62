import { useState } from 'react';
import { tell, withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useTask } from '#design/screen/useTask.ts';
import { claimOrder } from '#features/shop/claimOrder.ts';
import { OrderFields } from '#features/shop/OrderFields.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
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
    if (!hasNetworkConnection())
      return tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
    const problem = await withProgress(() => claimOrder(orderId, zipCode));
    if (visit.aborted) return;
    if (problem === undefined) finish();
    else showAppSnackBar(problem);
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
