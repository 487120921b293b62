/*
 * Draws the path from `yearLine` twice in one SVG: once closed and filled with a gradient, once as
 * a plain stroke.
 */
import type { YearInReview } from '../yearInReview.ts';
import { yearLine } from './yearLine.ts';
import css from './YearStrengthChart.module.css';

/** Shows the scores of a year as an animated line in the background. */
export function YearStrengthChart({ scores }: Pick<YearInReview, 'scores'>) {
  // Scores of 50 and then 80 give `M0.00 66.67L100.00 0.00`. The fill adds `V100H0Z`, which runs
  // down to the bottom edge and back to the left. Without a path, only the empty container
  // remains.
  const line = yearLine(scores);
  return (
    <div className={css.chart}>
      {line && (
        <div className={css.opening}>
          <svg viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden className={css.line}>
            <linearGradient id="yearStrength" x2="0" y2="1">
              <stop stopColor="#40ef90" stopOpacity=".45" />
              <stop offset="1" stopColor="#40ef90" stopOpacity="0" />
            </linearGradient>
            <path d={`${line}V100H0Z`} fill="url(#yearStrength)" />
            <path
              d={line}
              fill="none"
              stroke="#40ef90"
              strokeWidth="3"
              vectorEffect="non-scaling-stroke"
            />
          </svg>
        </div>
      )}
    </div>
  );
}
