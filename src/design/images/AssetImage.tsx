import type { ReactNode } from 'react';
import { useRef, useState } from 'react';
import type { Size } from '#models/size.ts';
import css from './AssetImage.module.css';
import { usePicture } from './usePicture.ts';

interface AssetImageProps {
  readonly assetId: string | undefined;
  /** What the cloud shall cut it to, in CSS pixels, if not to the size of its place. */
  readonly size?: Size | undefined;
  /** Stands there until the picture has come, or if there is none. */
  readonly placeholder?: ReactNode;
  readonly onLoaded?: (() => void) | undefined;
  readonly className?: string | undefined;
}

/** A picture of the cloud as a ground for something: it fills its parent, which shows until then. */
export function AssetImage({
  assetId,
  size,
  placeholder,
  onLoaded,
  className = '',
}: AssetImageProps) {
  const place = useRef<HTMLImageElement>(null);
  const address = usePicture(place, assetId, size);
  const [wasThere] = useState(address !== undefined);
  const toldOf = useRef<string>(undefined);
  const tellOnce = () => {
    if (toldOf.current !== assetId) onLoaded?.();
    toldOf.current = assetId; // a sharper cut of the same picture is no news
  };
  const isArriving = address !== undefined && !wasThere;
  return (
    <>
      {address === undefined && placeholder}
      <img
        ref={place}
        src={address}
        alt=""
        decoding="sync"
        draggable={false}
        onLoad={tellOnce}
        className={`${css.image} ${isArriving ? css.arriving : ''} ${className}`}
      />
    </>
  );
}
