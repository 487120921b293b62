import { useDominantColor } from '#design/images/palette/dominantColor.ts';
import css from './TodayDayBackground.module.css';

/** Takes its colour from the picture that is in sight. */
export const TodayDayBackground = ({ assetId }: { readonly assetId: string | undefined }) => (
  <div className={css.ground} style={{ backgroundColor: useDominantColor(assetId) }} />
);
