import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import type { Size } from '#models/size.ts';
import { screenWidth } from '../measure/screenWidth.ts';
import { NoImageError } from './cachedImages.ts';
import type { ImageSpec } from './imageSpec.ts';
import { assetImageUrl } from './imageSpec.ts';
import { acquireImage, cachedImage, releaseImage } from './loadedImages.ts';
import { useReportPending } from './pendingContent.ts';
import { useNearViewport } from './useNearViewport.ts';

/**
 * Rounds the width up to the width of the screen, half of it, a quarter and so on, so that elements
 * of similar sizes share an image.
 */
function sharedSize({ width, height }: Size): Size {
  if (width === 0) return { width, height };
  const halvings = Math.max(0, Math.floor(Math.log2(screenWidth() / width)));
  const shared = screenWidth() / 2 ** halvings;
  return { width: shared, height: (shared * height) / width };
}

/**
 * Returns the `blob:` URL of an image from the server, or undefined until it has loaded. The image
 * loads while its element is near the viewport, in the size of the element unless `size` is set.
 */
export function usePicture(
  element: RefObject<Element | null>,
  assetId: string | undefined,
  size?: Size,
): string | undefined {
  const nearness = useNearViewport(element);
  const near = typeof nearness === 'object' ? (size ?? sharedSize(nearness)) : undefined;
  const { width, height } = near ?? {};
  const [failed, setFailed] = useState<string>();
  const [, showLoaded] = useState<unknown>();
  useEffect(() => {
    if (assetId === undefined || width === undefined || height === undefined) return;
    const loadedImage = acquireImage({ assetId, width, height });
    // Only a missing image counts as failed, not a canceled load.
    loadedImage.loading.then(showLoaded, (reason: unknown) => {
      if (reason instanceof NoImageError) setFailed(assetId);
    });
    return () => {
      releaseImage(loadedImage);
      setFailed(undefined); // the next load may succeed
    };
  }, [assetId, width, height]);
  const spec: ImageSpec | undefined =
    assetId === undefined ? undefined : near && { assetId, ...near };
  const isShown = assetId !== undefined && nearness !== 'far';
  const loadedImage = isShown ? cachedImage(assetId, spec) : undefined;
  const isFinal = spec !== undefined && loadedImage?.url === assetImageUrl(spec);
  useReportPending(assetId !== undefined && !isFinal && failed !== assetId);
  return loadedImage?.image?.src;
}
