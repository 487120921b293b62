import { useState } from 'react';
import type { Size } from '#models/size.ts';
import css from './AssetImage.module.css';
import { usePicture } from './usePicture.ts';

interface AssetImageProps {
  readonly assetId: string | undefined;
  /** What the cloud shall cut it to, in CSS pixels. Most places share one as wide as the screen. */
  readonly size?: Size;
  readonly className?: string;
}

/** From edge to edge, in the usual shape. */
export const screenWide = (): Size => ({ width: innerWidth, height: innerWidth / (16 / 9) });

/** A picture of the cloud as a ground for something: it fills its parent, which shows until then. */
export function AssetImage({ assetId, size = screenWide(), className = '' }: AssetImageProps) {
  const address = usePicture(assetId, size);
  const [wasThere] = useState(address !== undefined);
  if (address === undefined) return undefined;
  return (
    <img
      src={address}
      alt=""
      decoding="sync"
      draggable={false}
      className={`${css.image} ${wasThere ? '' : css.arriving} ${className}`}
    />
  );
}
