/*
 * Shows the latest overall score, then the three body regions one by one, and last the increase
 * over the year if there is one.
 */
import { FittedText } from '#design/text/FittedText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatScore } from '#l10n/format.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import voices from '../story/Voices.module.css';
import { YearStrengthChart } from '../story/YearStrengthChart.tsx';
import type { YearInReview } from '../yearInReview.ts';
import { strengthScoreIncrease } from '../yearInReview.ts';
import css from './StrengthScore.module.css';

/**
 * Serves as the keys of both the scores and their labels. The order also sets the timing: the
 * numbers appear at 1,600, 2,000 and 2,400 ms, each label 200 ms later.
 */
const regions = ['upper', 'core', 'lower'] as const;

/** Shows the member's latest scores over a chart of the year. */
export function StrengthScore({ scores }: YearInReview) {
  // Needs at least one score, with the newest at the end. An empty list would make the page throw.
  const latest = scores.at(-1)!;
  const increase = strengthScoreIncrease(scores);
  // A single region with 1,000 or more, and so a fourth digit, switches the whole row to the long
  // style.
  const isLong = regions.some((region) => latest[region] >= 1_000);
  // The increase comes first in the markup but appears last, at 3,200 ms. It is left out when the
  // score stayed the same or fell.
  return (
    <Frame
      ground={<YearStrengthChart scores={scores} />}
      className={`${voices.centered} ${css.page}`}
    >
      {increase > 0 && (
        <Enter delay={3_200} from={[0, -84]} className={`${voices.caption} ${css.increase}`}>
          <FittedText lines={1} smallest={12}>
            {yearInReviewTexts.percentStrengthScoreIncrease(increase)}
          </FittedText>
        </Enter>
      )}
      <Enter delay={500} from={[0, 100]} className={`${voices.number} ${css.overall}`}>
        {formatScore(latest.overall)}
      </Enter>
      <Enter delay={700} from={[0, 100]} className={`${voices.caption} ${css.name}`}>
        {commonTexts.strengthScore}
      </Enter>
      <dl className={`${css.regions} ${isLong ? css.long : ''}`}>
        {regions.map((region, index) => (
          <div key={region}>
            <Enter delay={1_600 + index * 400} from={[0, 60]}>
              <dd className={css.region}>{formatScore(latest[region])}</dd>
            </Enter>
            <Enter delay={1_800 + index * 400} from={[0, 60]}>
              <dt className={voices.caption}>{commonTexts[region]}</dt>
            </Enter>
          </div>
        ))}
      </dl>
    </Frame>
  );
}
