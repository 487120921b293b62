/*
 * Shows the camera page and ties one filming session to its lifetime. When the page is first
 * visible, it either starts the session or sends a member who hasn't agreed to the consent page.
 * The session pushes its state through setFilming, and ends by the leave signal or by calling
 * leave. While a recording runs, going back asks for confirmation, and an interruption from
 * elsewhere leads to an offer to return.
 */
import { useEffect, useRef, useState } from 'react';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { dialogsClosed } from '#design/layer/openDialog.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { FadeVisibility } from '#design/motion/FadeVisibility.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { useBackHandler, useInterruptionHandler } from '#navigation/backHandlers.ts';
import { goTo } from '#navigation/navigator.ts';
import { useLeaveSignal, usePageVisible } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './CvCameraScreen.module.css';
import { initialFilming, runFilmingSession } from './filming.ts';
import { FilmingView } from './parts/FilmingView.tsx';
import { ViewInstructionsButton } from './parts/ViewInstructionsButton.tsx';
import { WorkoutOver } from './parts/WorkoutOver.tsx';

/**
 * The exit action returns true, which is the answer that exit() waits for. Closing the dialog in
 * another way must not give a truthy result.
 */
const question = {
  title: formFeedbackTexts.exitWexalLumeroTitle,
  message: formFeedbackTexts.exitWexalLumeroDescription,
  buttons: [{ label: commonTexts.exit, action: () => true }],
};

async function offerReturn(): Promise<void> {
  await showAppModal({
    title: formFeedbackTexts.filmingInterrupted,
    message: formFeedbackTexts.filmingInterruptedDescription,
    buttons: [
      { label: formFeedbackTexts.returnToCamera, action: () => goTo('cvCamera', {}) },
      { label: commonTexts.close },
    ],
  });
}

/** The page of a phone that films the member for the trainer. */
export function CvCameraScreen({ close, replace }: PageProps<'cvCamera'>) {
  const [filming, setFilming] = useState(initialFilming);
  const hasAgreed = useFromStore((state) => state.hasAcceptedTermsAndConditionsForCV ?? false);
  // The page becomes visible again after the instructions have covered it. This flag keeps that
  // from starting a second session.
  const hasStarted = useRef(false);
  const signal = useLeaveSignal();
  const [isLeaving, setLeaving] = useState(false);
  // Marks the departure as intended before it navigates, so that the interruption handler doesn't
  // offer a return.
  const leave = (why: 'ended' | 'lost') => {
    setLeaving(true);
    if (why === 'lost') replace('computerVision', { showConnectionError: true });
    else close();
  };
  // Wait until the page is visible. If the member opens the instructions by their URL, they cover
  // this page.
  useEffectWhen(usePageVisible(), () => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    if (hasAgreed) void runFilmingSession({ signal, show: setFilming, leave });
    else replace('cvConsentPane', {});
  });

  const { recording, isWorkoutOver } = filming;
  // After the workout, the phone may still report the recording for a moment.
  const isRecording = recording === 'inProgress' && !isWorkoutOver;
  // Belongs to the confirmation that was opened last. It is undefined until the member first tries
  // to leave during a recording.
  const confirmation = useRef<AbortController>(undefined);
  // The cleanup runs when isRecording turns false or the page is removed, so it covers both the
  // end of the recording and the end of the workout.
  useEffect(() => {
    // Close the confirmation when the recording has ended, because it can't be lost any more.
    if (isRecording) return () => confirmation.current?.abort();
    return undefined;
  }, [isRecording]);
  const exit = async () => {
    confirmation.current = new AbortController();
    if (await showAppModal(question, confirmation.current.signal)) leave('ended');
  };
  // Outside a recording the handler is inactive, and going back closes the page without a
  // question.
  useBackHandler(() => void exit(), isRecording);
  // Waits until other dialogs are closed, so that the offer doesn't compete with them.
  useInterruptionHandler(() => void dialogsClosed().then(offerReturn), isRecording && !isLeaving);

  // Renders nothing for the moment until the consent page takes over.
  if (!hasAgreed) return null;
  return (
    <PageScaffold title={commonTexts.wexalLumero} edgeToEdge className={css.page}>
      {isWorkoutOver ? (
        <WorkoutOver onClose={close} />
      ) : (
        <>
          <FilmingView filming={filming} />
          <FadeVisibility isVisible={!isRecording} className={css.instructions}>
            <ViewInstructionsButton onTap={() => goTo('computerVisionInstructions', {})} />
          </FadeVisibility>
        </>
      )}
    </PageScaffold>
  );
}
