import { detailsTexts } from '#l10n/details.ts';
import { LegendSwatch } from '../figures/LegendSwatch.tsx';
import css from './MuscleLegend.module.css';

/** What the shades of a `MuscleMapPair` mean. */
export const MuscleLegend = () => (
  <p className={css.legend}>
    <span>
      <LegendSwatch color="var(--foregroundColor)" /> {detailsTexts.highVolume}
    </span>
    <span>
      <LegendSwatch color="var(--foregroundColor15)" /> {detailsTexts.lowVolume}
    </span>
  </p>
);
