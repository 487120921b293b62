import type { Size } from '#models/size.ts';

/** The class of a text: `textStyleRegular11`. */
export type TextStyleName = `textStyle${string}`;

/**
 * How large a text is on one line, with the loaded font and the member's text size. Where that stops to
 * grow, as by `--px: min(var(--textPx), 1.5px)`, `largest` says at how much: 1.5.
 */
export type MeasureText = (text: string, style: TextStyleName, largest?: number) => Size;

/** Puts a line of text on the page, laid out but out of sight. */
export function addLine(text: string, style: TextStyleName): HTMLElement {
  const line = document.createElement('span');
  line.textContent = text;
  line.className = style;
  line.ariaHidden = 'true';
  Object.assign(line.style, { position: 'fixed', visibility: 'hidden', whiteSpace: 'pre' });
  document.body.append(line);
  return line;
}

const measureText: MeasureText = (text, style, largest) => {
  const line = addLine(text, style);
  if (largest !== undefined) line.style.setProperty('--px', `min(var(--textPx), ${largest}px)`);
  const { width, height } = line.getBoundingClientRect();
  line.remove();
  return { width, height };
};

/**
 * Asks the browser for sizes. Where there is no layout, a test says them itself:
 *
 *     vi.spyOn(measure, 'box').mockReturnValue({ width: 342, height: 200 });
 */
export const measure = {
  box: ({ clientWidth, clientHeight }: Element): Size => ({
    width: clientWidth,
    height: clientHeight,
  }),
  text: measureText,
};
