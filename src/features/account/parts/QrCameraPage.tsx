/*
 * Shows the camera's picture with a frame on top, and hands the outcome to whoever opened the page
 * through `close`: the text of a code, or 'type' from the header button. Scanning is tied to the
 * page being on top, and the signal it gets there stops the scan and silences late results. If the
 * camera can't be used, the hint gives way to a message, and typing the code remains possible.
 */
import { QrCode } from 'lucide';
import { useRef, useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { useWhileOnTop } from '#design/hooks/useWhileOnTop.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { lightImpactHaptic } from '#host/haptics.ts';
import { scanQrCode } from '#host/qrCodes.ts';
import { accountTexts } from '#l10n/account.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './QrCameraPage.module.css';

/** The text of the scanned code, or `type` if the member prefers to type it. */
type Scan = { readonly text: string } | 'type';

/**
 * `close` without a value means that the member left without choosing; `scanCode` then does
 * nothing.
 */
interface QrCameraPageProps {
  readonly close: (scan?: Scan) => void;
}

/**
 * One open path for each corner of the 237 by 237 `viewBox` below. Each leg is 54 long, for
 * example from 183 to 237, so a new size means changing both.
 */
const corners =
  'M0 54V3a3 3 0 0 1 3-3h51M183 0h51a3 3 0 0 1 3 3v51M237 183v51a3 3 0 0 1-3 3h-51M54 237H3a3 3 0 0 1-3-3v-51';

/** Scans the QR code on the trainer. Closes when a code is found. */
export function QrCameraPage({ close }: QrCameraPageProps) {
  const video = useRef<HTMLVideoElement>(null);
  // Starts as true, so that the message about access doesn't flash up while the camera is
  // starting.
  const [hasCamera, setHasCamera] = useState(true);
  useWhileOnTop((signal) => {
    const finish = (text: string | undefined) => {
      // A result after the abort belongs to a page that is no longer on top, and must not vibrate,
      // be logged or close anything.
      if (text === undefined || signal.aborted) return;
      lightImpactHaptic();
      logAnalyticsEvent('qrCodeScanned');
      close({ text });
    };
    // The video element exists by now, because effects run after the first render. Any failure
    // other than an abort counts as a missing camera.
    scanQrCode(video.current!, signal).then(finish, () => {
      if (!signal.aborted) setHasCamera(false);
    });
  });

  return (
    <PageScaffold
      dark="page"
      rightActions={
        <HeaderTextAction label={accountTexts.typeTrainerCode} onTap={() => close('type')} />
      }
      header={
        <div className={css.camera}>
          <video ref={video} muted playsInline className={css.picture} />
          <svg viewBox="0 0 237 237" className={css.window} aria-hidden>
            <path d={corners} />
          </svg>
          {hasCamera ? (
            <p className={css.hint}>
              <span aria-hidden>
                {accountTexts.qrCameraExplanationPrecedent}
                <Icon of={QrCode} />
                {accountTexts.qrCameraExplanationAntecedent}
              </span>
              <span className="onlyHeard">{accountTexts.qrCameraSemantics}</span>
            </p>
          ) : (
            <p role="alert" className={css.hint}>
              {accountTexts.grantCameraAccess}
            </p>
          )}
        </div>
      }
    />
  );
}
