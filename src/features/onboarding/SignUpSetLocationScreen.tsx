import { useRef, useState } from 'react';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { tell } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { containsBlockedWord, looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { tellNotSaved } from './parts/tellNotSaved.ts';
import { useSavedStep } from './parts/useSavedStep.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';

/** The first page of the questionnaire. Nobody has to say where they live. */
export function SignUpSetLocationScreen() {
  const member = useFromStore(selectSignedInMember);
  const [typed, setTyped] = useState(member?.location ?? '');
  const field = useRef<HTMLInputElement>(null);
  const askAgain = () => field.current?.focus();
  const save = useSavedStep(
    () => goTo('signUpSetGender', {}),
    () => void tellNotSaved().then(askAgain),
  );

  const goOn = () => {
    const location = typed.trim();
    if (looksLikeContactInfo(location))
      return showAppSnackBar(accountTexts.locationCannotContainURLError);
    if (containsBlockedWord(location))
      return void tell(commonTexts.error, accountTexts.profaneLocationError).then(askAgain);
    return void save({ location });
  };
  return (
    <QuestionnairePage
      step="signUpSetLocation"
      title={accountTexts.personalInfo}
      question={onboardingTexts.whatsYourLocation}
      explanation={onboardingTexts.willBeSeenByOtherMembers}
      onContinue={goOn}
    >
      <AppTextField
        ref={field}
        autofocus
        label={commonTexts.location}
        placeholder={commonTexts.location}
        value={typed}
        onChange={setTyped}
        onSubmitted={goOn}
        maxLength={60}
        autoCapitalize="words"
        enterKeyHint="go"
        testKey="e2e:location-input"
      />
    </QuestionnairePage>
  );
}
