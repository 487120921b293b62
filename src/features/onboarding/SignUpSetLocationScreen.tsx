/*
 * Asks for the location in a text field and saves it to the profile before the gender step opens.
 * The draft starts with the saved location, or with empty text, and problemOfLocation checks it.
 * The button and the field's own submission share draft.submit.
 */
import { useRef } from 'react';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { useFocusWhen } from '#design/focus/focusOn.ts';
import { useDraft } from '#design/hooks/useDraft.ts';
import { problemOfLocation } from '#features/profile/problemOfLocation.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { notSaved } from './parts/notSaved.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';

/** The first page of the questionnaire. The location is optional. */
export function SignUpSetLocationScreen() {
  const memberId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  // Shared by the text field and useFocusWhen, which needs the element to focus it.
  const field = useRef<HTMLInputElement>(null);
  const draft = useDraft({
    savedValue: member?.location ?? '',
    problemOf: problemOfLocation,
    // Trimmed only here, not while typing, where it would swallow the space between two words. "
    // New York " is sent as "New York".
    save: (location) => saveProfile(memberId, { location: location.trim() }),
    failure: notSaved,
    onSaved: (context) => context.goTo('signUpSetGender', {}),
  });
  // An error brings the focus to the field, where the member can correct the text.
  useFocusWhen(field, draft.error !== undefined);
  // onContinue is always set, so empty text doesn't disable the button.
  return (
    <QuestionnairePage
      step="signUpSetLocation"
      title={accountTexts.personalInfo}
      question={onboardingTexts.whatsYourLocation}
      explanation={onboardingTexts.willBeSeenByOtherMembers}
      onContinue={draft.submit}
    >
      <AppTextField
        ref={field}
        autofocus
        label={commonTexts.location}
        placeholder={commonTexts.location}
        value={draft.value}
        onChange={draft.change}
        onSubmitted={draft.submit}
        maxLength={60}
        autoCapitalize="words"
        enterKeyHint="go"
        testKey="e2e:location-input"
      />
    </QuestionnairePage>
  );
}
