import { useRef, useState } from 'react';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { tell, withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useTask } from '#design/screen/useTask.ts';
import { claimOrder, onlyDigits, withoutSpace } from '#features/shop/claimOrder.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';
import css from './SignUpLinkYourOrderScreen.module.css';

const finish = () => goTo('signUpWelcome', {});

/** For a new member whose trainer is on its way. */
export function SignUpLinkYourOrderScreen() {
  const [orderId, setOrderId] = useState('');
  const [zipCode, setZipCode] = useState('');
  const zipCodeField = useRef<HTMLInputElement>(null);
  const visit = useVisit();
  const [, goOn] = useTask(async () => {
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
      <div className={css.fields}>
        <AppTextField
          autofocus
          label={onboardingTexts.orderIDWithDescription}
          placeholder={onboardingTexts.orderIDWithDescription}
          value={orderId}
          onChange={setOrderId}
          filter={withoutSpace}
          onSubmitted={() => zipCodeField.current!.focus()}
          enterKeyHint="next"
        />
        <AppTextField
          ref={zipCodeField}
          label={onboardingTexts.shippingZipCode}
          placeholder={onboardingTexts.shippingZipCode}
          value={zipCode}
          onChange={setZipCode}
          filter={onlyDigits}
          onSubmitted={goOn}
          inputMode="numeric"
          autoComplete="postal-code"
          enterKeyHint="go"
        />
      </div>
    </QuestionnairePage>
  );
}
