import { useEffect, useRef } from 'react';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { NoImageError } from './cachedImages.ts';
import type { ImageSpec } from './imageSpec.ts';
import { acquireImage, releaseImage } from './loadedImages.ts';

/**
 * Returns the next pages in the direction in which the member is moving. Always includes the
 * current page.
 */
export function pagesToPreload(page: number, previous: number, count: number): readonly number[] {
  const first = page >= previous ? page : page - 2;
  return Array.from({ length: count }, (_, index) => first + index).filter((one) => one >= 0);
}

function reportFailure(error: unknown): void {
  if (error instanceof NoImageError && error.reason !== 'refused')
    reportCaughtError(`An error on image preloading: ${error}`);
}

/** Loads the images of the next pages before the member opens them. */
export function useImagePagePreloader(
  page: number,
  preloadCount: number,
  imageSpecForPage: (page: number) => ImageSpec | undefined,
): void {
  const previous = useRef(0);
  useEffect(() => {
    const pages = pagesToPreload(page, previous.current, preloadCount);
    previous.current = page;
    const loadedImages = pages.flatMap((one) => imageSpecForPage(one) ?? []).map(acquireImage);
    for (const { loading } of loadedImages) loading.catch(reportFailure);
    return () => loadedImages.forEach(releaseImage);
  }, [page, preloadCount, imageSpecForPage]);
}
