/*
 * Shows how many achievements the member earned, over a collage of their badges.
 */
import { formatWholeNumber } from '#l10n/format.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { BadgeCollage } from '../story/BadgeCollage.tsx';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './Achievements.module.css';

/**
 * The number comes from `achievementCount`, not from the length of the list, which only feeds the
 * collage.
 */
export function Achievements({ achievements, achievementCount: count }: YearInReview) {
  // The caption starts 150 ms after the number, so the two are read in that order.
  return (
    <Frame
      ground={<BadgeCollage achievements={achievements} />}
      className={`${voices.centered} ${css.page}`}
    >
      <Enter delay={1_000} from={[0, 120]} to={[0, 0]} className={`${voices.number} ${css.count}`}>
        {formatWholeNumber(count)}
      </Enter>
      <Enter delay={1_150} from={[0, 60]} to={[0, 0]} className={voices.caption}>
        {yearInReviewTexts.achievementsEarned(count)}
      </Enter>
    </Frame>
  );
}
