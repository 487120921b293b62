/*
 * Lists color swatches with their meaning, for either the effort or the readiness of muscles.
 */
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { LegendSwatch } from '../figures/LegendSwatch.tsx';
import css from './MuscleLegend.module.css';

/**
 * The keys also form the type of `mode`, so a legend added here can be used at once. Texts must be
 * unique within a legend, because they serve as React keys.
 */
const legends = {
  utilization: [
    [detailsTexts.highVolume, 'var(--foregroundColor)'],
    [detailsTexts.lowVolume, 'var(--foregroundColor15)'],
  ],
  readiness: [
    [commonTexts.fresh, 'var(--readinessColor-ready)'],
    [commonTexts.recovering, 'var(--readinessColor-recovering)'],
    [commonTexts.fatigued, 'var(--readinessColor-fatigued)'],
  ],
} as const;

interface MuscleLegendProps {
  readonly mode?: keyof typeof legends;
}

/** The legend for the colors in a `MuscleMapPair`. */
export const MuscleLegend = ({ mode = 'utilization' }: MuscleLegendProps) => (
  <p className={css.legend}>
    {legends[mode].map(([text, color]) => (
      <span key={text} className={css.entry}>
        <LegendSwatch color={color} />
        {text}
      </span>
    ))}
  </p>
);
