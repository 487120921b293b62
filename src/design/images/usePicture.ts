import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import type { Size } from '#models/size.ts';
import { screenWidth } from '../measure/screenWidth.ts';
import { useArrival } from './arrivals.ts';
import { NoImageError } from './cachedImages.ts';
import type { ImageSpec } from './imageSpec.ts';
import { assetImageUrl } from './imageSpec.ts';
import { knownPicture, releasePicture, takePicture } from './pictures.ts';
import { useNearness } from './useNearness.ts';

/** Places of nearly the same width share a picture: as wide as the screen, half of it, a quarter … */
function sharedSize({ width, height }: Size): Size {
  if (width === 0) return { width, height };
  const halvings = Math.max(0, Math.floor(Math.log2(screenWidth() / width)));
  const shared = screenWidth() / 2 ** halvings;
  return { width: shared, height: (shared * height) / width };
}

/**
 * Gives the address at which the page can show a picture of the cloud. It is loaded while its place is near
 * the screen, so large as that is, or so large as is said.
 */
export function usePicture(
  place: RefObject<Element | null>,
  assetId: string | undefined,
  size?: Size,
): string | undefined {
  const nearness = useNearness(place);
  const near = typeof nearness === 'object' ? (size ?? sharedSize(nearness)) : undefined;
  const { width, height } = near ?? {};
  const [failed, setFailed] = useState<string>();
  const [, showLoaded] = useState<unknown>();
  useEffect(() => {
    if (assetId === undefined || width === undefined || height === undefined) return;
    const picture = takePicture({ assetId, width, height });
    // Without one the placeholder stays. A picture that was given up has not failed.
    picture.loading.then(showLoaded, (reason: unknown) => {
      if (reason instanceof NoImageError) setFailed(assetId);
    });
    return () => {
      releasePicture(picture);
      setFailed(undefined); // the next try may find it
    };
  }, [assetId, width, height]);
  const spec: ImageSpec | undefined =
    assetId === undefined ? undefined : near && { assetId, ...near };
  const isShown = assetId !== undefined && nearness !== 'far';
  const picture = isShown ? knownPicture(assetId, spec) : undefined;
  const isFinal = spec !== undefined && picture?.url === assetImageUrl(spec);
  useArrival(assetId !== undefined && !isFinal && failed !== assetId);
  return picture?.image?.src;
}
