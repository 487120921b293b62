import css from './LegendSwatch.module.css';

/** A small square with a color from the legend of a chart. `color` can be any CSS background. */
export const LegendSwatch = ({ color }: { readonly color: string }) => (
  <span className={css.swatch} style={{ background: color }} />
);
