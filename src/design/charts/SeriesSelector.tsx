import { Tappable } from '#design/buttons/Tappable.tsx';
import { selectionClickHaptic } from '#host/haptics.ts';
import { commonTexts } from '#l10n/common.ts';
import css from './SeriesSelector.module.css';

interface SeriesSelectorProps {
  readonly count: number;
  /** Index of the selected line. Undefined if all are selected. */
  readonly selection: number | undefined;
  readonly onSelect: (index: number | undefined) => void;
}

const COLORS = 7;

/** Returns the color of a line. The colors repeat after the last one. */
export const seriesColor = (index: number): string => `var(--seriesColor${index % COLORS})`;

/** Buttons that select one line of a chart, or all: "All", "Workout 1", "Workout 2" … */
export function SeriesSelector({ count, selection, onSelect }: SeriesSelectorProps) {
  const series = Array.from({ length: count }, (_, index) => index);
  const options = [
    { index: undefined, text: commonTexts.all, dots: series },
    ...series.map((index) => ({ index, text: commonTexts.workoutNum(index + 1), dots: [index] })),
  ];
  return (
    <div className={css.options}>
      {options.map(({ index, text, dots }) => (
        <Tappable
          key={text}
          feedback="none"
          aria-pressed={index === selection}
          testKey={`e2e:${text.replaceAll(' ', '-').toLowerCase()}-series-option`}
          className={css.option}
          onTap={() => {
            if (index === selection) return;
            selectionClickHaptic();
            onSelect(index);
          }}
        >
          <span aria-hidden className={css.dots}>
            {dots.map((dot) => (
              <i key={dot} style={{ background: seriesColor(dot) }} />
            ))}
          </span>
          {text}
        </Tappable>
      ))}
    </div>
  );
}
