import css from './PointSlider.module.css';

interface PointSliderProps {
  /** The chart's name. */
  readonly label: string;
  readonly count: number;
  readonly index: number | undefined;
  /** What stands at this point of the chart. */
  readonly text: (index: number) => string;
  readonly onChange: (index: number) => void;
}

/** Lies unseen over a chart, whose points it offers to the keyboard and to a screen reader. */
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
