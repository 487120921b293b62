import { useEffect, useEffectEvent, useRef } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { Arrivals, useArrivals } from '#design/images/arrivals.ts';
import { drawView } from '#design/images/drawView.ts';
import { FixedSizeScaledView } from '#design/motion/FixedSizeScaledView.tsx';
import type { Size } from '#models/size.ts';
import type { ShareCard } from '#models/social/sharing.ts';
import css from './SharePage.module.css';

interface SharePageProps {
  readonly at: number;
  readonly card: ShareCard;
  /** Of the card, and so of its picture. */
  readonly size: Size;
  readonly isNarrow: boolean;
  readonly isCurrent: boolean;
  /** How many pictures could not be drawn: after each, the card is drawn again. */
  readonly failures: number;
  /** Gets the picture, which may still be drawn, once the card is whole. */
  readonly onPicture: (picture: Promise<Blob>) => void;
}

/** A card as it will be shared. It is drawn before the member asks for it. */
export function SharePage({ at, card, size, isNarrow, ...page }: SharePageProps) {
  const { isCurrent, failures, onPicture } = page;
  const drawn = useRef<HTMLDivElement>(null);
  const [arrival, report] = useArrivals(isCurrent);
  const isReady = arrival !== 'awaited' || card.picture !== undefined;
  const draw = useEffectEvent(() => {
    const picture = card.picture ? Promise.resolve(card.picture) : drawView(drawn.current!);
    picture.catch(() => {}); // whoever shares the card hears of it
    onPicture(picture);
  });
  useEffect(() => {
    if (isReady && isCurrent) draw();
  }, [isReady, arrival, isCurrent, failures]);
  return (
    <div
      data-testid={`e2e:shareable-carousel-page-${at}`}
      className={`${css.page} ${isNarrow ? css.narrow : ''}`}
    >
      <div className={css.frame} style={{ aspectRatio: `${size.width} / ${size.height}` }}>
        <FixedSizeScaledView {...size}>
          <div ref={drawn} className={css.card}>
            <Arrivals value={report}>{card.content}</Arrivals>
          </div>
        </FixedSizeScaledView>
        <div className={`${css.cover} ${isReady ? css.gone : ''}`}>
          {!isReady && <LoadingSpinner />}
        </div>
      </div>
    </div>
  );
}
