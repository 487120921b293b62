import css from './PointSlider.module.css';

interface PointSliderProps {
  /** The name of the chart. */
  readonly label: string;
  readonly count: number;
  readonly index: number | undefined;
  /** Returns the description of a point for screen readers. */
  readonly text: (index: number) => string;
  readonly onChange: (index: number) => void;
}

/**
 * An invisible slider over a chart. It makes the points accessible by keyboard and screen reader.
 */
export const PointSlider = ({ label, count, index, text, onChange }: PointSliderProps) => (
  <input
    type="range"
    min={0}
    max={count - 1}
    value={index ?? 0}
    aria-label={label}
    aria-valuetext={count > 0 ? text(index ?? 0) : ''}
    className={css.slider}
    onChange={({ target }) => onChange(target.valueAsNumber)}
  />
);
