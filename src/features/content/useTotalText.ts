import { useMeasureText } from '#design/measure/useMeasureText.ts';
import { formatCompactCount } from '#l10n/format.ts';

/** The inner width of a tile on a page of 390 pixels, which is about that of others. */
const ROOM = 133;

/** A total for one of the tiles that stand two in a row: without its decimal if that has no room. */
export function useTotalText(total: number | undefined): string {
  const measureText = useMeasureText();
  const written = formatCompactCount(total);
  const hasRoom = measureText(written, 'textStyleNumber48Bold', 1.1).width <= ROOM;
  return formatCompactCount(total, hasRoom);
}
