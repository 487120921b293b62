/*
 * Shows the movement that the member performed most, with its name over a picture and a demo
 * video.
 */
import { AssetImage } from '#design/images/AssetImage.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { loadDemoTimeline } from '#features/player/playerRequests.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { PageVideo } from '../story/PageVideo.tsx';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './TopContent.module.css';

/**
 * The page must be shown only once `movement` is loaded, as it is read without a check. The
 * picture does not depend on the video's timeline, so the background has content even before that
 * arrives. `PageVideo` gets the function that loads the timeline, not the timeline itself.
 */
export const TopMovement = ({ movement }: YearInReview) => (
  <Frame
    ground={
      <div className={css.movement}>
        <div className={css.square}>
          <AssetImage assetId={movement!.imageAssetId} />
        </div>
        <div className={css.slant} />
        <PageVideo of={movement!} load={loadDemoTimeline} />
        <div className={css.shade} />
      </div>
    }
    className={css.page}
  >
    <Enter delay={350} from={[100, 0]} className={`${voices.title} ${css.name}`}>
      <FittedText lines={3} smallest={12}>
        {movement!.name}
      </FittedText>
    </Enter>
    <Enter delay={500} from={[100, 0]} className={voices.caption}>
      {yearInReviewTexts.mostPerformedMovement}
    </Enter>
  </Frame>
);
