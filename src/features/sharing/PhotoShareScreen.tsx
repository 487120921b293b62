/*
 * Lets the member take a photo or pick one from the library, draws the achievement over it and
 * shares the result as a single image. The photo state switches the whole page: without one the
 * camera, timer and shutter are active, and with one the camera is no longer requested and the
 * Share button appears. Once the photo is shown, the square element is rendered to a picture, and
 * only then can it be shared. Clearing the photo leads back to the camera.
 */
import { SwitchCamera, X } from 'lucide';
import { useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useUnsaved } from '#design/fields/useUnsaved.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { renderToImage } from '#design/images/renderToImage.ts';
import { FixedSizeScaledView } from '#design/motion/FixedSizeScaledView.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { PageProps } from '#navigation/routes.ts';
import { AchievementShareCaption } from './cards/AchievementShareCard.tsx';
import { openSharePanel } from './openSharePanel.tsx';
import { CameraControl, Shutter } from './parts/CameraControl.tsx';
import { CameraView, takePhoto } from './parts/CameraView.tsx';
import { LibraryPick } from './parts/LibraryPick.tsx';
import { Photo } from './parts/Photo.tsx';
import { TimerSelector } from './parts/TimerSelector.tsx';
import { useCamera } from './parts/useCamera.ts';
import { useCountdown } from './parts/useCountdown.ts';
import { useShutterKeys } from './parts/useShutterKeys.ts';
import css from './PhotoShareScreen.module.css';

/** Takes a photo with an achievement on top, and shares it as one image. */
export function PhotoShareScreen({ fileName, description, extra, close }: PageProps<'photoShare'>) {
  const { achievement, sharedItem, shareWithoutPhoto } = extra;
  const [photo, setPhoto] = useState<Blob>();
  const [seconds, setSeconds] = useState(0);
  // Stays undefined until the photo is on the screen, which keeps the Share button disabled.
  const [picture, setPicture] = useState<Promise<Blob>>();
  const video = useRef<HTMLVideoElement>(null);
  const square = useRef<HTMLDivElement>(null);
  useUnsaved(photo !== undefined);
  const { camera, swap } = useCamera(!photo);

  const countdown = useCountdown();
  const [taking, take] = useTask(async () => {
    // The shutter keys can fire during a countdown. Stopping it first prevents the timer from
    // taking another photo afterwards.
    countdown.stop();
    // The check is repeated here because the keys call take even when the shutter button is
    // disabled. CameraView is mounted as long as there is no photo, so the video element exists.
    if (camera && !photo) setPhoto(await takePhoto(video.current!, camera));
  });
  useShutterKeys(() => void take());
  // Renders the DOM as it is at this moment, so it must not run before Photo reports that it is
  // shown, or the image would lack the photo.
  const capture = () => setPicture(renderToImage(square.current!));
  const [, share] = useTask(async (context) => {
    // The rejected promise is replaced in the state while the square is still mounted. The panel
    // below still gets the old promise and can report the failure.
    picture!.catch(capture); // creates a new image for the next tap
    await openSharePanel(context, {
      pictures: [picture!],
      fileName,
      title: description,
      properties: { sharedItem },
    });
  });
  // Both values have to go together. A leftover picture would enable Share for the next photo
  // while it still shows the previous one.
  const clear = () => {
    setPhoto(undefined);
    setPicture(undefined);
  };
  const isCounting = countdown.remaining > 0;
  // A busy task disables the shutter, so a second tap cannot start another photo while the first
  // is being taken.
  const canTake = camera && !taking.busy;

  // The sticker lies inside the square and therefore becomes part of the picture. With seconds at
  // 0 the shutter takes the photo at once; with 3 it starts a countdown, which hides the timer,
  // library and swap controls. The key of TapShield changes from "false" to "true" when a photo
  // appears, so React mounts a new shield at every switch between the two sets of buttons.
  return (
    <PageScaffold testKey="e2e:photo-share-screen" title={commonTexts.share}>
      <div className={css.top}>
        {!photo && !isCounting && <TimerSelector seconds={seconds} onChosen={setSeconds} />}
        {photo && (
          <Tappable label={sharingTexts.clearPhoto} onTap={clear} className={css.clear}>
            <Icon of={X} />
          </Tappable>
        )}
      </div>
      <div ref={square} className={css.square}>
        {photo ? (
          <Photo file={photo} onShown={capture} />
        ) : (
          <CameraView ref={video} camera={camera} />
        )}
        {(photo || camera !== null) && (
          <div className={css.sticker}>
            <FixedSizeScaledView width={320} height={320}>
              <AchievementShareCaption achievement={achievement} />
            </FixedSizeScaledView>
          </div>
        )}
      </div>
      {photo ? (
        <AppButton
          label={commonTexts.share}
          kind="transparent"
          minWidth={189}
          onTap={picture ? share : undefined}
          className={css.button}
        />
      ) : (
        <>
          <div className={css.controls}>
            {!isCounting && <LibraryPick onPicked={setPhoto} />}
            {isCounting ? (
              <output className={css.countdown}>{countdown.remaining}</output>
            ) : (
              <Shutter
                onTap={
                  canTake
                    ? () => (seconds ? countdown.start(seconds, () => void take()) : void take())
                    : undefined
                }
              />
            )}
            {!isCounting && (
              <CameraControl label={sharingTexts.swapCamera} icon={SwitchCamera} onTap={swap} />
            )}
          </div>
          {shareWithoutPhoto && (
            <AppButton
              label={sharingTexts.shareWithoutPhoto}
              kind="transparent"
              minWidth={189}
              cta={{ buttonText: sharingTexts.shareWithoutPhoto }}
              onTap={() => {
                // Closing comes first, so that it applies to this page and not to one that the
                // callback may open.
                close();
                shareWithoutPhoto();
              }}
              className={css.button}
            />
          )}
        </>
      )}
      <TapShield key={String(photo !== undefined)} />
    </PageScaffold>
  );
}
