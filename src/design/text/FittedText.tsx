import { useId, useLayoutEffect } from 'react';

interface Limits {
  readonly lines: number;
  /** Minimum font size in pixels. */
  readonly smallest: number;
}

interface FittedTextProps extends Limits {
  readonly children: string;
  /** Texts of the same group all get the font size of the smallest one. */
  readonly sizeGroup?: string | undefined;
}

/** True if the text fits into its lines, and no word is too long for them. */
function fits(element: HTMLElement, lines: number): boolean {
  const lineHeight = parseFloat(getComputedStyle(element).lineHeight);
  return (
    Math.round(element.offsetHeight / lineHeight) <= lines &&
    element.scrollWidth <= element.clientWidth
  );
}

/**
 * Restores the font size of the style sheet. The letter spacing becomes relative to the font size.
 */
function reset(element: HTMLElement): void {
  Object.assign(element.style, { fontSize: '', letterSpacing: '', overflowWrap: 'normal' });
  const { fontSize, letterSpacing } = getComputedStyle(element);
  element.style.letterSpacing = `${parseFloat(letterSpacing) / parseFloat(fontSize) || 0}em`;
}

function fit(elements: readonly HTMLElement[], { lines, smallest }: Limits): void {
  elements.forEach(reset);
  const areFitting = () => elements.every((one) => fits(one, lines));
  if (areFitting()) return;
  const setSize = (size: number) => {
    for (const { style } of elements) style.fontSize = `${size}px`;
  };
  const sizes = elements.map((one) => parseFloat(getComputedStyle(one).fontSize));
  // Each attempt causes a layout. A binary search needs seven of them instead of a hundred. It only
  // tries whole sizes, while the member's text size can lead to fractions.
  let [size, tooLarge] = [smallest, Math.ceil(Math.max(...sizes))];
  while (tooLarge - size > 1) {
    const middle = Math.floor((size + tooLarge) / 2);
    setSize(middle);
    if (areFitting()) size = middle;
    else tooLarge = middle;
  }
  setSize(size);
  if (size > smallest) return;
  for (const { style } of elements) style.overflowWrap = 'anywhere';
}

/** The groups to fit before the next frame. */
const waiting = new Map<string, Limits>();

function fitWaiting(): void {
  const texts = Array.from(document.querySelectorAll<HTMLElement>('[data-size-group]'));
  // Hidden texts have no height. Check all texts first, because the first change causes a layout.
  const shown = texts.filter(({ offsetHeight }) => offsetHeight > 0);
  for (const [group, limits] of waiting) {
    const ofGroup = shown.filter(({ dataset }) => dataset['sizeGroup'] === group);
    fit(ofGroup, limits);
  }
  waiting.clear();
}

/** A text with the largest font size that fits into its lines, in whole pixels. */
export function FittedText({ children, lines, smallest, sizeGroup }: FittedTextProps) {
  const id = useId();
  const group = sizeGroup ?? id;
  useLayoutEffect(() => {
    const fitSoon = () => {
      // Just before the next frame, the page is complete and needs a layout anyway.
      if (waiting.size === 0) requestAnimationFrame(fitWaiting);
      waiting.set(group, { lines, smallest });
    };
    fitSoon();
    const controller = new AbortController();
    document.fonts.addEventListener('loadingdone', fitSoon, { signal: controller.signal });
    addEventListener('resize', fitSoon, { signal: controller.signal });
    return () => controller.abort();
  }, [children, lines, smallest, group]);
  return (
    <span data-size-group={group} style={{ display: 'block', overflowWrap: 'normal' }}>
      {children}
    </span>
  );
}
