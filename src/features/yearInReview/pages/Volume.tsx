/*
 * Renders the story page for the weight lifted in a year, and compares it with an object if
 * `equivalentForVolume` finds one. The result of that lookup decides both the layout class and
 * whether the second half of the page exists. Each text sits in an `Enter`, which takes the page's
 * duration from `StoryTime`, so the delays here count within that time.
 */
import { FittedText } from '#design/text/FittedText.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { equivalentForVolume } from '../equivalents.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { BlazeGround } from '../story/Ground.tsx';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './Volume.module.css';

/** Shows the total volume, and an object of a similar weight. */
export function Volume({ stats: { totalVolume = 0 } }: YearInReview) {
  // A missing volume has already become 0. Without an equivalent the page uses the class `alone`,
  // and the lead and the name aren't rendered at all.
  const equivalent = equivalentForVolume(totalVolume);
  // The delays form the reading order: caption at 500 ms, number at 650, unit at 850, lead at
  // 1,650 and object at 2,000. They must stay well below the page's six seconds, or the last text
  // has no time to be read.
  return (
    <Frame
      ground={<BlazeGround hue={224} isInverted />}
      className={`${voices.centered} ${equivalent ? css.page : css.alone}`}
    >
      <Enter delay={500} duration={150} from={[0, 50]} to={[0, 50]} className={voices.caption}>
        {yearInReviewTexts.youLiftedOver}
      </Enter>
      <Enter delay={650} from={[0, 100]} to={[0, 100]} className={`${voices.number} ${css.total}`}>
        <FittedText lines={1} smallest={12}>
          {formatWholeNumber(totalVolume)}
        </FittedText>
      </Enter>
      <Enter delay={850} from={[0, 100]} to={[0, 100]} className={voices.caption}>
        {yearInReviewTexts.totalLbs}
      </Enter>
      {equivalent && (
        <div className={css.equivalent}>
          <Enter delay={1_650} from={[0, 100]} to={[0, 100]} className={voices.caption}>
            {equivalent.lead}
          </Enter>
          <Enter
            delay={2_000}
            from={[0, 100]}
            to={[0, 100]}
            className={`${voices.title} ${css.object}`}
          >
            <FittedText lines={2} smallest={12}>
              {equivalent.name}
            </FittedText>
          </Enter>
        </div>
      )}
    </Frame>
  );
}
