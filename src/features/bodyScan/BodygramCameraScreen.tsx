/*
 * Guides a member through an automatic body scan and sends the photos to the server.
 * `BodygramCameraScreen` first makes sure that the agreements are signed, then chooses between the
 * scan and a notice that recommends another device. `ScanCamera` runs the camera until it has a
 * set of photos, keeps them in its state and uploads them. From then on it shows only the progress
 * or a failure with a retry, which reuses the same photos.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CameraNotReadyPlaceholder } from '#design/camera/CameraNotReadyPlaceholder.tsx';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { FormCameraPreview } from '#features/formCamera/FormCameraPreview.tsx';
import { hasNativeShell } from '#host/channel.ts';
import { BROWSER_PREVIEW } from '#host/formCamera.ts';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { commonTexts } from '#l10n/common.ts';
import { poseHints } from '#l10n/formFeedback.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadAgreements, needsConsent, selectAgreements } from './agreements.ts';
import css from './BodygramCameraScreen.module.css';
import type { ScanPhotos } from './takeScanPhotos.ts';
import { uploadPhotos } from './uploadPhotos.ts';
import { useScanCamera } from './useScanCamera.ts';

interface NoScanProps {
  /** The reason why the scan isn't possible. */
  readonly children: ReactNode;
  readonly close: () => void;
}

/**
 * Frame for the cases where no scan can take place: the only action at the bottom is OK, which
 * closes the page.
 */
const NoScan = ({ children, close }: NoScanProps) => (
  <PageScaffold
    title={bodyScanTexts.bodyScan}
    bottom={<AppButton label={commonTexts.ok} onTap={close} />}
  >
    {children}
  </PageScaffold>
);

/**
 * Used when there is no native shell, and also when the camera turns out to be only a browser
 * preview.
 */
const ScanElsewhere = ({ close }: Pick<NoScanProps, 'close'>) => (
  <NoScan close={close}>
    <EmptyState
      title={bodyScanTexts.scanElsewhere}
      subtitle={bodyScanTexts.scanElsewhereDescription}
    />
  </NoScan>
);

/** Takes the photos of a scan automatically and uploads them. They aren't saved on the phone. */
function ScanCamera({ needToOpenBodygramHome, close }: PageProps<'bodygramCamera'>) {
  const userId = useMemberId();
  // Stays undefined until the scan is complete. Once set, it switches the camera off and selects
  // the upload view, and it holds the photos for a retry.
  const [photos, setPhotos] = useState<ScanPhotos>();
  // The photos come as an argument because the first `send` runs in the same callback as
  // `setPhotos`, before a render has made the new state visible. The second argument is null, as
  // this page shows the failure itself in its `LoadErrorPanel`.
  const [sending, send] = useTask(async (context, taken: ScanPhotos) => {
    await uploadPhotos(userId, taken).catch((error: unknown) => {
      // The page shows the failure, unless the member has left it.
      if (!context.signal.aborted) throw error;
      // After the member has left, nobody would see the panel, so the error becomes a message that
      // isn't tied to this page.
      withErrorMessage(bodyScanTexts.imagesUploadError)(error);
    });
    // Replacing keeps the finished camera out of the history, so going back from the results
    // doesn't start another scan.
    if (needToOpenBodygramHome) context.replace('bodygramHome', {});
    else context.close();
  }, null);
  const { isAllowed, texture, info, status } = useScanCamera(!photos, (taken) => {
    setPhotos(taken);
    void send(taken);
  });

  // Checked before the camera's state, since the camera is off by now and its permission or
  // texture no longer matters.
  if (photos)
    return (
      <PageScaffold title={bodyScanTexts.bodyScan}>
        {sending.error === undefined ? (
          <div role="alert" className={css.uploading}>
            {bodyScanTexts.uploading}
            <LoadingSpinner />
          </div>
        ) : (
          <LoadErrorPanel
            message={bodyScanTexts.imagesUploadError}
            onRetry={() => void send(photos)}
          />
        )}
      </PageScaffold>
    );
  // Compares with false because `isAllowed` is undefined while the answer is pending. In that case
  // the page below appears, still without a title.
  if (isAllowed === false)
    return (
      <NoScan close={close}>
        <CameraNotReadyPlaceholder />
      </NoScan>
    );
  if (texture === BROWSER_PREVIEW) return <ScanElsewhere close={close} />;
  return (
    <PageScaffold
      title={isAllowed && bodyScanTexts.bodyScan}
      titleOverHeader={isAllowed && bodyScanTexts.bodyScan}
      testKey="e2e:bodygram-camera-screen"
      header={
        <div className={css.camera}>
          {texture !== undefined && <FormCameraPreview texture={texture} info={info} />}
          {status && <div className={`${css.frame} ${status === 'ok' ? css.right : ''}`} />}
          <p aria-live="polite" className={css.hint}>
            {status && status !== 'ok' && <span>{poseHints[status]}</span>}
          </p>
        </div>
      }
    />
  );
}

/** Members must accept the agreements first, even if they open the page by its URL. */
export function BodygramCameraScreen(page: PageProps<'bodygramCamera'>) {
  // Also true while the signatures haven't loaded, because an unknown signature counts as
  // unsigned. A member who has agreed may therefore see the spinner briefly, until the check fills
  // the store and this value turns false.
  const isForbidden = needsConsent(useFromStore(selectAgreements));
  const userId = useMemberId();
  const [, check] = useTask(async (context) => {
    await loadAgreements(userId); // the member may have accepted them on another phone
    // Reads the store again, since `isForbidden` still has the value from before the request.
    if (needsConsent(selectFromStore(selectAgreements))) context.replace('bodygramConsent', {});
  });
  useEffectWhen(isForbidden, () => void check());
  if (isForbidden)
    return (
      <PageScaffold title={bodyScanTexts.bodyScan}>
        <PageSpinner />
      </PageScaffold>
    );
  // `ScanCamera` is a component of its own so that its hooks, and with them the camera, start only
  // after both checks have passed.
  if (hasNativeShell()) return <ScanCamera {...page} />;
  // Browsers have a camera, but no detection of the member's pose.
  return <ScanElsewhere close={page.close} />;
}
