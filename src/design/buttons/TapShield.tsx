import css from './TapShield.module.css';

/**
 * Blocks taps on the surrounding positioned element for 400 ms, and again whenever its `key`
 * changes. When the first of two quick taps moves another control below the finger, the second tap
 * would activate it. Keyboards and screen readers aren't blocked.
 */
export const TapShield = () => <span className={css.shield} />;
