import type { ReactNode } from 'react';
import { useEffect, useState } from 'react';
import { subscribeToConnectivity } from '#host/connectivity.ts';
import css from './AssetImage.module.css';
import { useReportPending } from './pendingContent.ts';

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
  useReportPending(url !== undefined && phase === 'loading');
  useEffect(
    () => (phase === 'failed' ? subscribeToConnectivity(() => setPhase('loading')) : undefined),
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
 * The request contains neither the member's token nor the URL of the page.
 */
export const RemoteImage = (props: RemoteImageProps) => (
  <LoadedByBrowser key={props.url} {...props} />
);
