import { useEffect, useEffectEvent, useRef } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { PendingContent, usePendingContent } from '#design/images/pendingContent.ts';
import { renderToImage } from '#design/images/renderToImage.ts';
import { FixedSizeScaledView } from '#design/motion/FixedSizeScaledView.tsx';
import type { Size } from '#models/size.ts';
import type { ShareCard } from '#models/social/sharing.ts';
import css from './SharePage.module.css';

interface SharePageProps {
  readonly index: number;
  readonly card: ShareCard;
  /** Size of the card and of its image, in pixels. */
  readonly size: Size;
  readonly isNarrow: boolean;
  readonly isCurrent: boolean;
  /** Number of failed images. When it changes, the image is created again. */
  readonly failures: number;
  /**
   * Called with the image when all content of the card has loaded. The image may still be in
   * progress.
   */
  readonly onPicture: (picture: Promise<Blob>) => void;
}

/** Shows a card, and creates its image before the member taps the share button. */
export function SharePage({ index, card, size, isNarrow, ...page }: SharePageProps) {
  const { isCurrent, failures, onPicture } = page;
  const drawn = useRef<HTMLDivElement>(null);
  const [arrival, report] = usePendingContent(isCurrent);
  const isReady = arrival !== 'awaited' || card.picture !== undefined;
  const capture = useEffectEvent(() => {
    const picture = card.picture ? Promise.resolve(card.picture) : renderToImage(drawn.current!);
    picture.catch(() => {}); // `share` reports the error later
    onPicture(picture);
  });
  useEffect(() => {
    if (isReady && isCurrent) capture();
  }, [isReady, arrival, isCurrent, failures]);
  return (
    <div
      data-testid={`e2e:shareable-carousel-page-${index}`}
      className={`${css.page} ${isNarrow ? css.narrow : ''}`}
    >
      <div className={css.frame} style={{ aspectRatio: `${size.width} / ${size.height}` }}>
        <FixedSizeScaledView {...size}>
          <div ref={drawn} className={css.card}>
            <PendingContent value={report}>{card.content}</PendingContent>
          </div>
        </FixedSizeScaledView>
        <div className={`${css.cover} ${isReady ? css.gone : ''}`}>
          {!isReady && <LoadingSpinner />}
        </div>
      </div>
    </div>
  );
}
