/*
 * Closes the story with congratulations, the year and a button that saves all images. The page
 * does no saving itself: it calls `onSaveAll`, which the screen supplies.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { Logo } from '#design/images/Logo.tsx';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { reviewYear } from '../reviewYear.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { BrandmarkGround } from '../story/Ground.tsx';
import css from './Opening.module.css';

/**
 * The year comes from `reviewYear`, the same function that the load uses, so both agree early in
 * the year: on 31 January 2029 the page shows 2028.
 */
export const Conclusion = ({ onSaveAll }: { readonly onSaveAll?: () => void }) => (
  <Frame ground={<BrandmarkGround hue={147} />} className={css.page}>
    <Enter delay={500} from={[0, 100]}>
      <Logo className={css.logo} />
    </Enter>
    <Enter delay={850} from={[0, 100]} className={css.congrats}>
      {yearInReviewTexts.congratsAthleteDescription}
    </Enter>
    <Enter delay={1_000} from={[0, 100]} className={css.smallYear}>
      {reviewYear(useToday())}
    </Enter>
    {/* Keep a tap on the button from changing the page. */}
    <div className={css.save} onPointerDown={(event) => event.stopPropagation()}>
      <AppButton
        kind="secondary"
        label={yearInReviewTexts.saveAllImages}
        cta={{ buttonText: yearInReviewTexts.saveAllImages }}
        onTap={onSaveAll}
      />
    </div>
  </Frame>
);
