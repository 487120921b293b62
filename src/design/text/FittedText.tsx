import { useId, useLayoutEffect } from 'react';

interface Limits {
  readonly lines: number;
  /** The least size of its letters, in pixels. */
  readonly smallest: number;
}

interface FittedTextProps extends Limits {
  readonly children: string;
  /** Texts of one group all get the size of the one that has to be the smallest. */
  readonly sizeGroup?: string | undefined;
}

/** Whether it keeps to its lines without a word that is too long for them. */
function fits(element: HTMLElement, lines: number): boolean {
  const lineHeight = parseFloat(getComputedStyle(element).lineHeight);
  return (
    Math.round(element.offsetHeight / lineHeight) <= lines &&
    element.scrollWidth <= element.clientWidth
  );
}

/** As large as its page wants it. The space between its letters is to shrink with them. */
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
  // Each try lays out the page: halving takes seven where pixel by pixel takes a hundred. It ends at whole
  // sizes only, and a member's own text size gives others.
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

/** The groups that are to be fitted before the next drawing. */
const waiting = new Map<string, Limits>();

function fitWaiting(): void {
  const texts = Array.from(document.querySelectorAll<HTMLElement>('[data-size-group]'));
  // Those that are hidden have no height. All are asked first: the first change lays out the page anew.
  const shown = texts.filter(({ offsetHeight }) => offsetHeight > 0);
  for (const [group, limits] of waiting) {
    const ofGroup = shown.filter(({ dataset }) => dataset['sizeGroup'] === group);
    fit(ofGroup, limits);
  }
  waiting.clear();
}

/** A text as large as fits into its lines, in whole pixels. */
export function FittedText({ children, lines, smallest, sizeGroup }: FittedTextProps) {
  const id = useId();
  const group = sizeGroup ?? id;
  useLayoutEffect(() => {
    const fitSoon = () => {
      // By then the page is complete, and has to be laid out anyway.
      if (waiting.size === 0) requestAnimationFrame(fitWaiting);
      waiting.set(group, { lines, smallest });
    };
    fitSoon();
    const gone = new AbortController();
    document.fonts.addEventListener('loadingdone', fitSoon, { signal: gone.signal });
    addEventListener('resize', fitSoon, { signal: gone.signal });
    return () => gone.abort();
  }, [children, lines, smallest, group]);
  return (
    <span data-size-group={group} style={{ display: 'block', overflowWrap: 'normal' }}>
      {children}
    </span>
  );
}
