import { useState } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useFocusOnStep } from '#design/focus/useFocusOnStep.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { StepHeading } from '#design/text/StepHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { mobilityTexts } from '#l10n/mobility.ts';
import type { AssessmentStep } from './assessment.ts';
import { afterRating, ankleMovements, screeningMovement } from './assessment.ts';
import css from './MobilityAssessmentScreen.module.css';
import { AssessmentActionButton } from './parts/AssessmentActionButton.tsx';
import { AssessmentResults } from './parts/AssessmentResults.tsx';
import { MovementStep } from './parts/MovementStep.tsx';

const titles: Readonly<Record<AssessmentStep['kind'], string>> = {
  screening: mobilityTexts.ankleAssessment,
  choice: commonTexts.mobilityAssessment,
  ankle: mobilityTexts.ankleAssessment,
  result: mobilityTexts.reviewAssessment,
};

/** Members record some movements, and rate the mobility of their ankles. */
export function MobilityAssessmentScreen() {
  const [step, setStep] = useState<AssessmentStep>({ kind: 'screening' });
  useFocusOnStep(step);
  const rate = (looksGood: boolean) => setStep(afterRating(step, looksGood));
  const render = () => {
    switch (step.kind) {
      case 'screening':
        return <MovementStep key="screening" movement={screeningMovement} onRated={rate} />;
      case 'choice':
        return (
          <section className={css.choice}>
            <StepHeading className={css.title}>{mobilityTexts.suggestedAssessments}</StepHeading>
            <AssessmentActionButton
              label={mobilityTexts.takeAnkleAssessment}
              isWide
              onTap={() => setStep({ kind: 'ankle', index: 0 })}
            />
            <TapShield />
          </section>
        );
      case 'ankle':
        return (
          <MovementStep key={step.index} movement={ankleMovements[step.index]!} onRated={rate} />
        );
      case 'result':
        return <AssessmentResults level={step.level} />;
    }
  };
  return (
    <PageScaffold title={titles[step.kind]} edgeToEdge={step.kind !== 'result'}>
      {render()}
    </PageScaffold>
  );
}
