/*
 * Opens the story with the logo, the year and the title, which appear in that order.
 */
import { useToday } from '#design/hooks/useToday.ts';
import { Logo } from '#design/images/Logo.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { reviewYear } from '../reviewYear.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { BrandmarkGround } from '../story/Ground.tsx';
import css from './Opening.module.css';

/**
 * Takes nothing from the loaded data, so it can be shown while the requests are still running. The
 * year depends only on today's date, by the same rule as in the load.
 */
export const Introduction = () => (
  <Frame ground={<BrandmarkGround hue={147} />} className={css.page}>
    <Enter delay={500} from={[0, 100]} to={[0, 100]}>
      <Logo className={css.logo} />
    </Enter>
    <Enter delay={850} from={[0, 100]} to={[0, 100]} className={css.year}>
      {reviewYear(useToday())}
    </Enter>
    <Enter delay={1_000} from={[0, 100]} to={[0, 100]} className={css.name}>
      <FittedText lines={1} smallest={12}>
        {commonTexts.yearInReview}
      </FittedText>
    </Enter>
  </Frame>
);
