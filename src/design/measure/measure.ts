import type { Size } from '#models/size.ts';

/** The CSS class of a text, such as `textStyleRegular11`. */
export type TextStyleName = `textStyle${string}`;

/**
 * Returns the size of a text on one line, with the loaded font and the member's text size. If the
 * style limits the text size, pass the limit as `largest`: 1.5 for
 * `--px: min(var(--textPx), 1.5px)`.
 */
export type MeasureText = (text: string, style: TextStyleName, largest?: number) => Size;

/** Adds an invisible line of text to the page, to measure it. */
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
 * Returns sizes from the browser. Unit tests have no layout, so they mock them:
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
