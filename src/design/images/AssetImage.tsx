import type { ReactNode } from 'react';
import { useRef, useState } from 'react';
import type { Size } from '#models/size.ts';
import css from './AssetImage.module.css';
import { usePicture } from './usePicture.ts';

interface AssetImageProps {
  readonly assetId: string | undefined;
  /** Size of the requested image in CSS pixels. Defaults to the size of the element. */
  readonly size?: Size | undefined;
  /** Shown until the image has loaded, or if there is none. */
  readonly placeholder?: ReactNode;
  readonly onLoaded?: (() => void) | undefined;
  readonly className?: string | undefined;
}

/** An image from the server that fills its parent, for example as the background of a card. */
export function AssetImage({
  assetId,
  size,
  placeholder,
  onLoaded,
  className = '',
}: AssetImageProps) {
  const element = useRef<HTMLImageElement>(null);
  const src = usePicture(element, assetId, size);
  const [wasThere] = useState(src !== undefined);
  const reportedId = useRef<string>(undefined);
  const reportOnce = () => {
    if (reportedId.current !== assetId) onLoaded?.();
    reportedId.current = assetId; // don't call `onLoaded` again for a larger version of the image
  };
  const isArriving = src !== undefined && !wasThere;
  return (
    <>
      {src === undefined && placeholder}
      <img
        ref={element}
        src={src}
        alt=""
        decoding="sync"
        draggable={false}
        onLoad={reportOnce}
        className={`${css.image} ${isArriving ? css.arriving : ''} ${className}`}
      />
    </>
  );
}
