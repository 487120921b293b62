import type { ReactNode } from 'react';
import { useEffect, useState } from 'react';
import { followNetworkConnection } from '#host/connectivity.ts';
import { useArrival } from './arrivals.ts';
import css from './AssetImage.module.css';

interface RemoteImageProps {
  readonly url: string | undefined;
  /** Shown until the image has loaded, or if there is none. */
  readonly placeholder?: ReactNode;
  readonly onLoaded?: (() => void) | undefined;
  readonly className?: string | undefined;
}

type Phase = 'loading' | 'loaded' | 'failed';

function LoadedByBrowser({ url, placeholder, onLoaded, className = '' }: RemoteImageProps) {
  const [phase, setPhase] = useState<Phase>('loading');
  useArrival(url !== undefined && phase === 'loading');
  useEffect(
    () => (phase === 'failed' ? followNetworkConnection(() => setPhase('loading')) : undefined),
    [phase],
  );
  return (
    <>
      {phase !== 'loaded' && placeholder}
      {phase !== 'failed' && (
        <img
          src={url}
          alt=""
          loading="lazy"
          decoding="async"
          referrerPolicy="no-referrer"
          draggable={false}
          onLoad={() => {
            setPhase('loaded');
            onLoaded?.();
          }}
          onError={() => setPhase('failed')}
          className={`${css.image} ${phase === 'loaded' ? css.arriving : css.hidden} ${className}`}
        />
      )}
    </>
  );
}

/**
 * An image from another host, such as the photo of an article or an avatar. It fills its parent.
 * The request contains neither the member's token nor the address of the page.
 */
export const RemoteImage = (props: RemoteImageProps) => (
  <LoadedByBrowser key={props.url} {...props} />
);
