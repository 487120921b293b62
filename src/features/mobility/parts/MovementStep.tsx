/*
 * Leads the member through one movement in three stages: introduction, recorder and review. The
 * stage isn't stored, but follows from two states: a recording shows the review, otherwise
 * readiness shows the recorder, otherwise the introduction appears. The rating goes straight to
 * the parent, which decides what comes next.
 */
import { useState } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useFocusOnStep } from '#design/focus/useFocusOnStep.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { StepHeading } from '#design/text/StepHeading.tsx';
import { openMovementDemoDialog } from '#features/player/MovementDemoDialog.tsx';
import { commonTexts } from '#l10n/common.ts';
import { mobilityTexts } from '#l10n/mobility.ts';
import type { AssessedMovement } from '../assessment.ts';
import { AssessmentActionButton } from './AssessmentActionButton.tsx';
import { AssessmentRecorder } from './AssessmentRecorder.tsx';
import { AssessmentReview } from './AssessmentReview.tsx';
import css from './MovementStep.module.css';

interface MovementStepProps {
  readonly movement: AssessedMovement;
  readonly onRated: (looksGood: boolean) => void;
}

/**
 * Shows an introduction to a movement, then records the member, and lets them rate the recording.
 */
export function MovementStep({ movement, onRated }: MovementStepProps) {
  // Neither state is reset when the movement changes, so the parent has to remount this component
  // for each movement, for example with a key.
  const [isReady, setReady] = useState(false);
  const [recording, setRecording] = useState<Blob>();
  // The value differs in each stage: false, then true, then the Blob.
  useFocusOnStep(recording ?? isReady);
  const { id, name, imageAssetId } = movement;
  // The recorder appears only after the promise of the demo dialog has resolved.
  const watch = async () => {
    await openMovementDemoDialog({ id, name, screenTitle: commonTexts.mobilityAssessment });
    setReady(true);
  };
  // Readiness stays true, so clearing the recording leads back to the recorder and not to the
  // introduction.
  const recordAgain = () => {
    setRecording(undefined);
    void showAlert(commonTexts.error, mobilityTexts.anotherTry);
  };
  if (recording)
    return <AssessmentReview recording={recording} onRated={onRated} onBroken={recordAgain} />;
  if (isReady) return <AssessmentRecorder onRecorded={setRecording} />;
  return (
    <div className={css.intro}>
      <StepHeading className={css.name}>{name}</StepHeading>
      <div className={css.picture}>
        <AssetImage assetId={imageAssetId} />
      </div>
      <AssessmentActionButton label={mobilityTexts.watchDemo} onTap={() => void watch()} />
      <AssessmentActionButton label={mobilityTexts.doIt} onTap={() => setReady(true)} />
      <TapShield />
    </div>
  );
}
