/*
 * Asks for height and weight on one page, saves both in a single profile update and then opens the
 * primary goal step. One draft holds the two numbers as one object, so each picker must copy the
 * other number when it changes its own.
 */
import { useDraft } from '#design/hooks/useDraft.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { accountTexts } from '#l10n/account.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { notSaved } from './parts/notSaved.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';
import css from './SignUpSetHeightAndWeightScreen.module.css';

/**
 * Start value if the profile has no height. It is above 0, so Continue can work without a change.
 */
const USUAL_INCHES = 66;
const USUAL_POUNDS = 150;

const { height: heightQuestion, weight: weightQuestion } = profileQuestions;
/**
 * Renamed with a capital, because JSX takes a lowercase tag for an HTML element.
 */
const { picker: HeightPicker } = heightQuestion;
const { picker: WeightPicker } = weightQuestion;

export function SignUpSetHeightAndWeightScreen() {
  const memberId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  // The fallback applies only to null and undefined. If read gives 70 for the height and undefined
  // for the weight, the draft starts at 70 and 150.
  const { value: body, ...draft } = useDraft({
    savedValue: {
      height: (member && heightQuestion.read(member)) ?? USUAL_INCHES,
      weight: (member && weightQuestion.read(member)) ?? USUAL_POUNDS,
    },
    save: ({ height, weight }) =>
      saveProfile(memberId, { ...heightQuestion.patch(height), ...weightQuestion.patch(weight) }),
    failure: notSaved,
    onSaved: (context) => context.goTo('signUpPrimaryGoal', {}),
  });
  // A picker that reports undefined sets its number to 0 through the default parameter. Continue
  // needs both above 0, so it is disabled then.
  return (
    <QuestionnairePage
      step="signUpSetHeightAndWeight"
      title={accountTexts.personalInfo}
      question={onboardingTexts.whatsYourHeight}
      explanation={onboardingTexts.onboardingHeightDescription}
      onContinue={body.height > 0 && body.weight > 0 ? draft.submit : undefined}
    >
      <HeightPicker
        value={body.height}
        onChange={(height = 0) => draft.change({ ...body, height })}
      />
      <h2 className={css.question}>{onboardingTexts.whatsYourWeight}</h2>
      <WeightPicker
        value={body.weight}
        onChange={(weight = 0) => draft.change({ ...body, weight })}
      />
    </QuestionnairePage>
  );
}
