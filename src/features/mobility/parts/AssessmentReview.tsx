/*
 * Loops a muted recording above two buttons that report a good or bad rating to the parent. The
 * Blob reaches the video element through an object URL that lives as long as this recording is
 * shown.
 */
import { useEffect, useRef } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { mobilityTexts } from '#l10n/mobility.ts';
import { AssessmentActionButton } from './AssessmentActionButton.tsx';
import css from './AssessmentRecorder.module.css';

interface AssessmentReviewProps {
  readonly recording: Blob;
  readonly onRated: (looksGood: boolean) => void;
  /** Called if the recording has no images, because it was stopped too early. */
  readonly onBroken: () => void;
}

/** Plays the recording in a loop until the member has rated it. */
export function AssessmentReview({ recording, onRated, onBroken }: AssessmentReviewProps) {
  const video = useRef<HTMLVideoElement>(null);
  // An object URL keeps its Blob in memory until it is revoked, so the cleanup runs when the
  // recording changes or the component unmounts.
  useEffect(() => {
    const url = URL.createObjectURL(recording);
    // The ref is set by now, because the video element is rendered unconditionally and effects run
    // after the commit.
    video.current!.src = url;
    return () => URL.revokeObjectURL(url);
  }, [recording]);
  return (
    <div className={css.room}>
      <video ref={video} autoPlay loop muted playsInline onError={onBroken} className={css.video} />
      <div className={css.actions}>
        <AssessmentActionButton
          label={mobilityTexts.looksGood}
          tone="good"
          onTap={() => onRated(true)}
        />
        <AssessmentActionButton
          label={mobilityTexts.notGood}
          tone="bad"
          onTap={() => onRated(false)}
        />
      </div>
      <TapShield />
    </div>
  );
}
