import css from './LegendSwatch.module.css';

/** The little square that tells which colour stands for what. It may be any CSS background. */
export const LegendSwatch = ({ color }: { readonly color: string }) => (
  <span className={css.swatch} style={{ background: color }} />
);
