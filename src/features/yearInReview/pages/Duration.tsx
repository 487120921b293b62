/*
 * Shows the total workout time and, if there is any, the time under tension. Both pass through
 * `durationTexts` and appear as a large number with a small unit, one figure after the other.
 */
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { ArrowGround } from '../story/Ground.tsx';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './Duration.module.css';

interface DurationFigureProps {
  readonly seconds: number;
  readonly caption: string;
  /** Delay before it appears, in milliseconds. */
  readonly delay: number;
}

/**
 * Formats a duration in whole hours, or in minutes if it is less than an hour. `spoken` is for
 * screen readers: "2 hrs" and "2 hours".
 */
export function durationTexts(seconds: number): {
  /**
   * Needs a space between number and unit, because `DurationFigure` splits the text there.
   */
  readonly short: string;
  readonly spoken: string;
} {
  // `minutes` is the whole duration, not the rest after the hours, as it is used only below one
  // hour. 2,700 seconds give 45 minutes, and 5,400 give 1 hour, with the other half hour dropped.
  const [hours, minutes] = [Math.floor(seconds / 3_600), Math.floor(seconds / 60)];
  return hours > 0
    ? { short: yearInReviewTexts.howManyHours(hours), spoken: yearInReviewTexts.formatHours(hours) }
    : { short: commonTexts.minutes(minutes), spoken: yearInReviewTexts.formatMinutes(minutes) };
}

/**
 * The label on the figure gives screen readers the full wording, since the visible text is split
 * and abbreviated.
 */
function DurationFigure({ seconds, caption, delay }: DurationFigureProps) {
  const { short, spoken } = durationTexts(seconds);
  // "2 hrs" becomes "2" and "hrs". A third word would be lost.
  const [number, unit] = short.split(' ');
  return (
    <div>
      <figure aria-label={spoken} className={css.figure}>
        <Enter
          delay={delay}
          from={[100, 0]}
          to={[0, 100]}
          className={`${voices.number} ${css.number}`}
        >
          {number}
        </Enter>
        <Enter
          delay={delay + 350}
          duration={150}
          to={[0, 100]}
          className={`${voices.title} ${css.unit}`}
        >
          {unit}
        </Enter>
      </figure>
      <Enter delay={delay + 500} from={[60, 0]} to={[0, 100]} className={voices.caption}>
        {caption}
      </Enter>
    </div>
  );
}

export function Duration({ stats }: YearInReview) {
  // A missing duration counts as zero. The first figure is then still shown, but the second is
  // left out.
  const { totalDuration = 0, totalTimeUnderTension = 0 } = stats;
  return (
    <Frame ground={<ArrowGround hue={14} turn={-35} />} className={css.page}>
      <Enter
        delay={350}
        duration={150}
        from={[50, 0]}
        to={[0, 50]}
        className={`${voices.caption} ${voices.centered}`}
      >
        {yearInReviewTexts.durationPageTitle}
      </Enter>
      <div className={css.figures}>
        <DurationFigure seconds={totalDuration} caption={commonTexts.totalDuration} delay={500} />
        {totalTimeUnderTension > 0 && (
          <DurationFigure
            seconds={totalTimeUnderTension}
            caption={summariesTexts.timeUnderTension('sentenceCase')}
            delay={1_900}
          />
        )}
      </div>
    </Frame>
  );
}
