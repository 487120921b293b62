/*
 * Checks the animation for each URL: the route's own transition comes first, then its fadesIn, and
 * last isFullScreen chooses between rise and slide.
 */
import { expect, test } from 'vitest';
import { pageAt } from './pages.ts';
import { transitionOf } from './transitions.ts';

/**
 * Makes a workout fade in, unless the URL has from-dynamic-link=true: the same data then gives
 * 'slide'.
 */
const withPicture = { hasHeroTag: true };

test.each([
  ['/app/help', undefined, 'slide'],
  ['/app/help?full-screen-dialog=true', undefined, 'rise'],
  ['/app/cv-camera', undefined, 'rise'],
  ['/app/cv-camera?full-screen-dialog=false', undefined, 'slide'],
  ['/app/workout-details/w', withPicture, 'fade'],
  ['/app/workout-details/w?from-dynamic-link=true', withPicture, 'slide'],
  ['/app/program-summary/p/s/u?animation-required=true', undefined, 'fade'],
  ['/app/article-details/a/media-asset-focus', undefined, 'quickFade'],
])('%s with the data %j has the transition %s', (url, extra, transition) => {
  expect(transitionOf(pageAt(url, extra))).toBe(transition);
});
