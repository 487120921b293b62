/*
 * Draws three bars for how rested muscles are, and names them for screen readers. The drawing and
 * `readinessLabel` read the same table, so both use the same wording.
 */
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { Readiness } from '#models/progress/muscles.ts';
import css from './ReadinessBars.module.css';

const looks = {
  fatigued: { reached: 1, label: commonTexts.fatigued },
  recovering: { reached: 2, label: commonTexts.recovering },
  ready: { reached: 3, label: progressTexts.ready },
} satisfies Record<Readiness, object>;
export const readinessLabel = (readiness: Readiness): string => looks[readiness].label;

/**
 * Shows how rested muscles are, from one red bar to three green ones. All bars are gray if it is
 * unknown.
 */
export function ReadinessBars({ readiness }: { readonly readiness: Readiness | undefined }) {
  // Without a readiness, `label` stays undefined, which hides the bars from screen readers.
  // `recovering` reaches 2, so bars 0 and 1 are filled and bar 2 is not.
  const { reached = 0, label } = readiness ? looks[readiness] : {};
  return (
    <svg
      viewBox="0 0 22 4"
      className={`${css.bars} ${readiness ? css[readiness] : ''}`}
      {...(label === undefined ? { 'aria-hidden': true } : { role: 'img', 'aria-label': label })}
    >
      {[0, 8, 16].map((x, bar) => (
        <rect key={x} x={x} width={6} height={4} className={bar < reached ? css.reached : ''} />
      ))}
    </svg>
  );
}
