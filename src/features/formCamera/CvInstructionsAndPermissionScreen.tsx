/*
 * Leads through two set-up steps, asks for the camera permission and then hands over to the camera
 * page. The variable step selects the text, the drawing and the button together, with a third
 * state for a refused permission. The link to the trainer already exists while this page is open,
 * and it is closed on leaving unless the camera page follows.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { CameraNotReadyPlaceholder } from '#design/camera/CameraNotReadyPlaceholder.tsx';
import { useFocusOnStep } from '#design/focus/useFocusOnStep.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { StepHeading } from '#design/text/StepHeading.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { closePeerLink } from '#features/trainerLink/trainerLink.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts as texts } from '#l10n/formFeedback.ts';
import { socialTexts } from '#l10n/social.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './CvInstructionsAndPermissionScreen.module.css';
import { PhoneBesideTrainer, PhoneSeesMember } from './parts/SetUpDrawings.tsx';

/**
 * Has no entry for the refused state, which shows a placeholder instead of a step.
 */
const steps = {
  place: {
    title: texts.cvInstructionsPage1Title,
    description: texts.cvInstructionsPage1Description,
    drawing: <PhoneBesideTrainer />,
  },
  view: {
    title: texts.cvInstructionsPage2Title,
    description: texts.cvInstructionsPage2Description,
    drawing: <PhoneSeesMember />,
  },
};

/** Explains how to place the phone, before it films for the first time. */
export function CvInstructionsAndPermissionScreen({
  close,
}: PageProps<'cvInstructionsAndPermission'>) {
  const [step, setStep] = useState<keyof typeof steps | 'refused'>('place');
  const [isPassedOn, setPassedOn] = useState(false);
  // From the second step, going back returns to the first one. In the other states it leaves the
  // page.
  useBackHandler(() => setStep('place'), step === 'view');
  useFocusOnStep(step);
  // Close the link to the trainer, unless the camera page takes it over.
  useOnLeave(() => {
    if (!isPassedOn) closePeerLink();
  });

  const [starting, start] = useTask(async (context) => {
    // Isn't awaited, so saving doesn't delay the permission dialog. The flag is saved even if the
    // member then refuses.
    void saveSeenFlag('hasConnectedVisionCamera');
    if (!(await requestPermission('camera', context.signal))) return setStep('refused');
    // Must come before the navigation. Otherwise leaving this page would close the link that the
    // camera page needs.
    setPassedOn(true);
    context.replace('cvCamera', {});
  });

  // One button for each value of step. The one for a refusal closes the page, and with it the link
  // to the trainer.
  const buttons = {
    place: <AppButton label={commonTexts.next} onTap={() => setStep('view')} />,
    view: (
      <AppButton
        label={socialTexts.getStarted}
        loading={starting.busy}
        onTap={() => void start()}
      />
    ),
    refused: <AppButton label={commonTexts.ok} onTap={close} />,
  };
  // Undefined selects the placeholder below.
  const shown = step === 'refused' ? undefined : steps[step];
  return (
    <PageScaffold
      title={commonTexts.instructions}
      bottom={
        <>
          {buttons[step]}
          <TapShield key={step} />
        </>
      }
    >
      {shown ? (
        <div key={step} className={css.step}>
          <StepHeading className={css.title}>{shown.title}</StepHeading>
          <p className={css.text}>{shown.description}</p>
          <div className={css.drawing}>{shown.drawing}</div>
        </div>
      ) : (
        <CameraNotReadyPlaceholder description={texts.cvCameraIsNotReadyDescription} />
      )}
    </PageScaffold>
  );
}
