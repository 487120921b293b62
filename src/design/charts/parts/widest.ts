import type { MeasureText, TextStyleName } from '#design/measure/measure.ts';

/** The width of the widest text. All are measured at once, as lines, since each time the page is laid out. */
export const widest = (
  texts: readonly string[],
  style: TextStyleName,
  measureText: MeasureText,
): number => measureText(texts.join('\n'), style).width;
