import type { MeasureText, TextStyleName } from '#design/measure/measure.ts';

/**
 * Returns the width of the widest text. All are measured at once, because each measurement causes a
 * layout of the page.
 */
export const maxTextWidth = (
  texts: readonly string[],
  style: TextStyleName,
  measureText: MeasureText,
): number => measureText(texts.join('\n'), style).width;
