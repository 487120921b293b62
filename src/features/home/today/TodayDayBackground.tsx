import { useDominantColor } from '#design/images/palette/dominantColor.ts';
import css from './TodayDayBackground.module.css';

/** A background in the dominant color of the visible image. */
export const TodayDayBackground = ({ assetId }: { readonly assetId: string | undefined }) => (
  <div className={css.ground} style={{ backgroundColor: useDominantColor(assetId) }} />
);
