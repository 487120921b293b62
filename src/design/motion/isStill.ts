/** True if the member prefers reduced motion. For animations that aren't in CSS. */
export const isStill = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches;

/**
 * Returns the scroll behavior that the member prefers:
 * `scrollTo({ top: 0, behavior: smoothly() })`. Browsers don't check the setting themselves.
 */
export const smoothly = (): ScrollBehavior => (isStill() ? 'instant' : 'smooth');
