/*
 * Shows the cards in a pager and hands the picture of the visible one to the share panel. Each
 * SharePage delivers its picture as a promise through onPicture, and the Share button stays
 * disabled until the current card has one. A failed picture raises a counter that goes back down
 * to the pages, which leads to a new picture. A second button, for an achievement or a selfie
 * workout, asks for the camera and then moves on to another page.
 */
import { useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './MediaShareScreen.module.css';
import { openSharePanel } from './openSharePanel.tsx';
import { SharePage } from './parts/SharePage.tsx';

const SQUARE = { width: 320, height: 320 };

/**
 * Keyed by card index. A missing entry means that no picture has been started, while a present one
 * may still be pending or may have failed.
 */
type Pictures = Readonly<Record<number, Promise<Blob>>>;

function MediaShare({ content }: { readonly content: ShareContent }) {
  const { cards, layoutName = '', fileNameFor = () => 'image.png', shareTitle = '' } = content;
  const { initialIndex = 0, storySize, openSharePanelAtStart = false, selfieWorkout } = content;
  const [current, setCurrent] = useState(initialIndex);
  // The pages report independently, so onPicture merges into the previous state. Spreading the
  // rendered value instead could drop a picture that was reported in the same update.
  const [pictures, setPictures] = useState<Pictures>({});
  const [failures, setFailures] = useState(0);
  const shareButton = useRef<HTMLDivElement>(null);
  const picture = pictures[current];
  // The fallback covers an empty card list or an index outside it, where cards[current] is
  // undefined.
  const { achievement } = cards[current] ?? {};

  const [, share] = useTask(async (context) => {
    // The assertion holds because share is reachable only when isReady is true. This handler just
    // counts the failure; the share panel gets the original promise and still sees the rejection.
    picture!.catch(() => setFailures((before) => before + 1)); // creates a new image for the next tap
    await openSharePanel(context, {
      pictures: [picture!],
      fileName: fileNameFor(current),
      title: shareTitle,
      properties: { sharedLayout: layoutName, ...content.sharedProperties },
      storiesAllowed: content.storiesAllowed,
      isEngagement: layoutName !== 'AR Wexal',
      anchor: shareButton.current,
    });
  });
  const isReady = picture !== undefined;
  // Opening at the start has to wait for the picture too, because share reads it without a check.
  useEffectWhen(isReady, () => openSharePanelAtStart && void share());

  const [, addPhoto] = useTask(async (context) => {
    // The signal ties the question to this task, so an answer that arrives after the member has
    // left opens no camera page.
    if (!(await requestPermission('camera', context.signal))) return;
    // A selfie workout wins if the card also has an achievement. The photo is named with
    // cards.length, one past the last card index: with two cards, 0 and 1 are taken and the photo
    // gets 2.
    if (selfieWorkout)
      context.goTo('captureSelfie', { extra: selfieWorkout, fullScreenDialog: true });
    else if (achievement)
      context.goTo('photoShare', {
        fileName: fileNameFor(cards.length),
        description: shareTitle,
        extra: { achievement, sharedItem: content.sharedProperties?.['sharedItem'] },
      });
  });
  const photoLabel = selfieWorkout ? summariesTexts.takeASelfie : sharingTexts.personalize;

  return (
    <>
      <ContentRow isPager firstIndex={initialIndex} onPageChanged={setCurrent}>
        {cards.map((card, index) => (
          <SharePage
            key={index}
            index={index}
            card={card}
            size={storySize ?? SQUARE}
            isNarrow={storySize !== undefined}
            isCurrent={index === current}
            failures={failures}
            onPicture={(made) => setPictures((before) => ({ ...before, [index]: made }))}
          />
        ))}
      </ContentRow>
      {cards.length > 1 && <PageDots count={cards.length} current={current} />}
      <div className={`${css.buttons} ${storySize ? css.close : ''}`}>
        <div ref={shareButton}>
          <AppButton
            label={commonTexts.share}
            minWidth={189}
            onTap={isReady ? share : undefined}
            cta={{ buttonText: commonTexts.share }}
          />
        </div>
        {(achievement || selfieWorkout) && (
          <AppButton
            label={photoLabel}
            kind="secondary"
            minWidth={189}
            onTap={() => void addPhoto()}
            cta={{ buttonText: photoLabel, destination: 'Share Photo' }}
          />
        )}
      </div>
    </>
  );
}

/** Shows one or more images, and shares the visible one. */
export function MediaShareScreen({ extra, close }: PageProps<'mediaShare'>) {
  const isEmpty = extra === undefined;
  useEffectWhen(isEmpty, close); // after a reload, the content is lost
  // The page still renders once without content before close takes effect, so title and theme must
  // be readable from an empty object.
  const { title, theme } = extra ?? {};
  return (
    <PageScaffold
      testKey="e2e:media-share-screen"
      title={title}
      className={`${css.page} ${theme === 'light' ? css.light : ''}`}
      edgeToEdge
    >
      {extra && <MediaShare content={extra} />}
    </PageScaffold>
  );
}
