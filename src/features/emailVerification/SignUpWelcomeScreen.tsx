/*
 * Greets the new member by name, shows their avatar and email address, and tells them about the
 * verification email. The continue button runs a task that reloads the member and opens the home
 * tab, or the verification page if the address isn't verified or the reload fails.
 */
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { QuestionnairePage } from '#features/onboarding/QuestionnairePage.tsx';
import { accountTexts } from '#l10n/account.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { continueFromVerifyAccount } from './emailVerification.ts';
import css from './SignUpWelcomeScreen.module.css';

/** The last page of the sign-up. Continues to the email verification. */
export function SignUpWelcomeScreen() {
  // Can be undefined, so the reads below are optional. A username of only spaces trims to '',
  // which || skips in favour of the first name, and then of an empty string.
  const member = useFromStore(selectSignedInMember);
  const isNarrow = useNarrowScreen();
  const [, proceed] = useTask(continueFromVerifyAccount);
  return (
    <QuestionnairePage
      step="signUpWelcome"
      title={onboardingTexts.createAccount}
      question={
        <span data-testid="e2e:verify-your-account-header">
          {onboardingTexts.verifyYourAccount(member?.username?.trim() || member?.firstName || '')}
        </span>
      }
      continueLabel={onboardingTexts.letsGetMoving}
      onContinue={proceed}
    >
      <MemberAvatar size={isNarrow ? 120 : 192} className={css.avatar} />
      <p className={css.explanation}>
        {accountTexts.emailVerificationSubheader1}
        <strong>{member?.email}</strong>
        {`\n\n${accountTexts.emailVerificationSubheader2}`}
      </p>
    </QuestionnairePage>
  );
}
