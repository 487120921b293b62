import css from './EmptyText.module.css';
import type { Plot } from './plot.ts';

/** A text in the middle of a plot that has no values. */
export const EmptyText = ({
  plot: { left, top, width, height },
  text,
}: {
  plot: Plot;
  text: string;
}) => (
  <p className={css.empty} style={{ left, top, width, height }}>
    {text}
  </p>
);
