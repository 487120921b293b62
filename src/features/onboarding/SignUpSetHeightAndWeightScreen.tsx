import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { accountTexts } from '#l10n/account.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { tellNotSaved } from './parts/tellNotSaved.ts';
import { useAnswer } from './parts/useAnswer.ts';
import { useSavedStep } from './parts/useSavedStep.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';
import css from './SignUpSetHeightAndWeightScreen.module.css';

const USUAL_INCHES = 66;
const USUAL_POUNDS = 150;

const { height: heightQuestion, weight: weightQuestion } = profileQuestions;
const { picker: HeightPicker } = heightQuestion;
const { picker: WeightPicker } = weightQuestion;

export function SignUpSetHeightAndWeightScreen() {
  const [height = 0, setHeight] = useAnswer(heightQuestion, USUAL_INCHES);
  const [weight = 0, setWeight] = useAnswer(weightQuestion, USUAL_POUNDS);
  const save = useSavedStep(() => goTo('signUpPrimaryGoal', {}), tellNotSaved);
  const goOn = () => save({ ...heightQuestion.patch(height), ...weightQuestion.patch(weight) });
  return (
    <QuestionnairePage
      step="signUpSetHeightAndWeight"
      title={accountTexts.personalInfo}
      question={onboardingTexts.whatsYourHeight}
      explanation={onboardingTexts.onboardingHeightDescription}
      onContinue={height > 0 && weight > 0 ? goOn : undefined}
    >
      <HeightPicker value={height} onChange={setHeight} />
      <h2 className={css.question}>{onboardingTexts.whatsYourWeight}</h2>
      <WeightPicker value={weight} onChange={setWeight} />
    </QuestionnairePage>
  );
}
