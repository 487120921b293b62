import { useMeasureText } from '#design/measure/useMeasureText.ts';
import { formatCompactCount } from '#l10n/format.ts';

/**
 * Inner width of a tile in pixels, on a page with a width of 390 pixels. Other widths are similar.
 */
const ROOM = 133;

/** Formats a total for a tile that fills half of the page. Omits the decimal if it doesn't fit. */
export function useTotalText(total: number | undefined): string {
  const measureText = useMeasureText();
  const written = formatCompactCount(total);
  const hasRoom = measureText(written, 'textStyleNumber48Bold', 1.1).width <= ROOM;
  return formatCompactCount(total, hasRoom);
}
