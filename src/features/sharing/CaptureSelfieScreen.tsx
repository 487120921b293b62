/*
 * Takes or picks a photo and lays a card with workout results over it, ready for sharing. One
 * piece of state steers the screen: without a photo the camera and its controls are shown, and
 * with one the still picture and a confirm button. The member swipes between the cards that suit
 * the workout, before or after taking the photo. Confirming merges photo and current card into one
 * picture and replaces this screen with the one for sharing. Going back from a photo returns to
 * the camera instead of leaving.
 */
import { Check, Maximize2, Minimize2, SwitchCamera, Zap, ZapOff } from 'lucide';
import { useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useUnsaved } from '#design/fields/useUnsaved.ts';
import { PageDots } from '#design/figures/PageDots.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { FixedSizeScaledView } from '#design/motion/FixedSizeScaledView.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import type { PageProps } from '#navigation/routes.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './CaptureSelfieScreen.module.css';
import { CameraControl, Shutter } from './parts/CameraControl.tsx';
import { CameraView, takePhoto } from './parts/CameraView.tsx';
import { composeSelfie } from './parts/composeSelfie.ts';
import { LibraryPick } from './parts/LibraryPick.tsx';
import { Photo } from './parts/Photo.tsx';
import { SelfieCard } from './parts/SelfieCard.tsx';
import { useCamera } from './parts/useCamera.ts';
import { useSelfieFacts } from './parts/useSelfieFacts.ts';
import { useShutterKeys } from './parts/useShutterKeys.ts';
import { WholeCard } from './parts/WholeCard.tsx';
import type { SelfieCardKind } from './selfieCards.ts';
import { selfieCards, selfieCardsFor } from './selfieCards.ts';

/** Width of the photo in pixels for which the cards are designed. */
const WIDTH = 390;
/**
 * The full frame has a ratio of 9 to 16, so a width of 390 gives a height of about 693.3. The
 * square frame is 390 by 390.
 */
const heights = { full: (WIDTH * 16) / 9, square: WIDTH };

/** Takes a photo of the member, with the results of their workout on top. */
export function CaptureSelfieScreen({ extra: workout }: PageProps<'captureSelfie'>) {
  // Set by the shutter as well as by a pick from the library, so both lead to the same
  // confirmation step.
  const [photo, setPhoto] = useState<Blob>();
  const [frame, setFrame] = useState<keyof typeof heights>('full');
  const [hasFlash, setFlash] = useState(false);
  // Kept outside the pager, which is created anew when the frame changes and then starts again at
  // this page.
  const [page, setPage] = useState(0);
  const video = useRef<HTMLVideoElement>(null);
  // While there is a photo, leaving the screen would lose it.
  const card = useRef<HTMLDivElement>(null);
  // The camera is wanted only while there is no photo, and is asked for again when the photo is
  // discarded.
  const { camera, swap } = useCamera(!photo);
  const facts = useSelfieFacts(workout);
  // Empty until the facts are there, so no card is current at first.
  const kinds = facts ? selfieCardsFor(facts) : [];
  const kind = kinds[page];
  // Collects the kinds of card that have reported themselves whole. A kind may be added twice,
  // which does no harm because the list is only searched.
  const [whole, setWhole] = useState<readonly SelfieCardKind[]>([]);
  // The photo can be confirmed only if the current card is whole, so that no half-drawn card ends
  // up in the picture. Without a card there is nothing to wait for.
  const isWhole = !kind || whole.includes(kind);
  const size = { width: WIDTH, height: heights[frame] };

  // Active only while there is a photo. Otherwise back leaves the screen as usual.
  useBackHandler(() => setPhoto(undefined), photo !== undefined);
  useUnsaved(photo !== undefined);

  const [taking, take] = useTask(async () => {
    // The shutter keys call this directly, without the check that disables the buttons, so a
    // missing camera or an existing photo must be handled here.
    if (!camera || photo) return;
    // Switched on just before the shot and awaited, so that the light is on when the photo is
    // taken. Cameras without a light skip the call.
    if (hasFlash) await camera.light?.(true); // the light turns off together with the camera
    // The video element exists here, because the camera view is drawn for as long as there is no
    // photo.
    setPhoto(await takePhoto(video.current!, camera));
    logAnalyticsEvent('selfieTaken');
  });
  useShutterKeys(() => void take());

  const [confirming, confirm] = useTask(async (context) => {
    // Only the current page's card carries the ref, so this is the card the member sees. The size
    // is the one the card was laid out for, which keeps its place on the photo.
    const selfie = await context.load(() => composeSelfie(photo!, card.current, size));
    // Undefined if there is no card. The event is still logged, and the next screen gets no
    // overlay name.
    const filter = kind && selfieCards[kind];
    logAnalyticsEvent('selfieFilterSelected', { filter });
    // Replaces this screen rather than opening on top of it, so that going back from sharing
    // doesn't return to a photo that is already confirmed.
    context.replace('shareSelfie', {
      extra: [{ photo: selfie }],
      selectedOverlayName: filter,
      fullScreenDialog: true,
    });
  }, sharingTexts.mediaShareError('save'));

  // Gives a control its action only while the camera is ready and no photo is being taken. This
  // keeps the member from swapping the camera or changing the frame in the middle of a shot.
  const whenReady = (action: () => void) => (camera && !taking.busy ? action : undefined);
  const isSquare = frame === 'square';
  return (
    <PageScaffold testKey="e2e:capture-selfie-screen" edgeToEdge>
      <div className={css.room}>
        <div className={`${css.frame} ${isSquare ? css.square : ''}`}>
          {photo ? <Photo file={photo} /> : <CameraView ref={video} camera={camera} />}
          {facts && (photo || camera !== null) && (
            <div className={css.cards}>
              <ContentRow key={frame} isPager firstIndex={page} onPageChanged={setPage}>
                {kinds.map((one) => (
                  <div key={one} className={css.page}>
                    <FixedSizeScaledView {...size}>
                      <WholeCard
                        ref={one === kind ? card : undefined}
                        isCurrent={one === kind}
                        onWhole={() => setWhole((before) => [...before, one])}
                      >
                        <SelfieCard kind={one} {...facts} />
                      </WholeCard>
                    </FixedSizeScaledView>
                  </div>
                ))}
              </ContentRow>
            </div>
          )}
        </div>
      </div>
      <div className={css.controls}>
        {photo ? (
          <Tappable
            label={commonTexts.confirm}
            onTap={isWhole && !confirming.busy ? () => void confirm() : undefined}
            className={css.confirm}
          >
            <Icon of={Check} size={40} />
          </Tappable>
        ) : (
          <>
            <LibraryPick onPicked={setPhoto} />
            {camera?.light && (
              <CameraControl
                label={hasFlash ? sharingTexts.flashOn : sharingTexts.flashOff}
                icon={hasFlash ? Zap : ZapOff}
                onTap={whenReady(() => setFlash(!hasFlash))}
              />
            )}
            <Shutter onTap={whenReady(() => void take())} />
            <CameraControl
              label={isSquare ? sharingTexts.expand : sharingTexts.collapse}
              icon={isSquare ? Maximize2 : Minimize2}
              onTap={whenReady(() => setFrame(isSquare ? 'full' : 'square'))}
            />
            {swap && (
              <CameraControl
                label={sharingTexts.swapCamera}
                icon={SwitchCamera}
                onTap={whenReady(swap)}
              />
            )}
          </>
        )}
      </div>
      <div className={css.dots}>
        <PageDots count={kinds.length} current={page} />
      </div>
      <TapShield key={String(photo !== undefined)} />
    </PageScaffold>
  );
}
