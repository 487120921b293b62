import { AssetImage } from '#design/images/AssetImage.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './TopCoach.module.css';

/** Shows the coach between two bands of light. */
export const TopCoach = ({ coach }: YearInReview) => (
  <Frame
    ground={
      <>
        <div className={`${css.band} ${css.behind}`} />
        <Enter delay={500} duration={450} from={[0, 42]} to={[0, 100]} className={css.coach}>
          <AssetImage assetId={coach!.assetId} className={css.picture} />
        </Enter>
        <div className={`${css.band} ${css.before}`} />
        <div className={css.shade} />
      </>
    }
    className={`${voices.centered} ${css.page}`}
  >
    <Enter delay={1_150} from={[0, 100]} to={[0, 100]} className={`${voices.title} ${css.name}`}>
      <FittedText lines={1} smallest={12}>
        {coachDisplayName(coach!)}
      </FittedText>
    </Enter>
    <Enter delay={1_300} from={[0, 100]} to={[0, 100]} className={voices.caption}>
      {yearInReviewTexts.coachesYourTopCoach}
    </Enter>
  </Frame>
);
