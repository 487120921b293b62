import css from './TapShield.module.css';

/**
 * Keeps the second of two quick taps from activating what the first one has moved below the finger.
 * Covers the positioned element around it for 400 ms, and again whenever its `key` changes. Keys and
 * screen readers still reach the controls.
 */
export const TapShield = () => <span className={css.shield} />;
