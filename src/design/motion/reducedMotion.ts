/** True if the member prefers reduced motion. For animations that aren't in CSS. */
export const prefersReducedMotion = (): boolean =>
  matchMedia('(prefers-reduced-motion: reduce)').matches;

/**
 * Returns the scroll behavior that the member prefers:
 * `scrollTo({ top: 0, behavior: scrollBehavior() })`. Browsers don't check the setting themselves.
 */
export const scrollBehavior = (): ScrollBehavior => (prefersReducedMotion() ? 'instant' : 'smooth');
