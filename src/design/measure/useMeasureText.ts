import { useSyncExternalStore } from 'react';
import type { Size } from '#models/size.ts';
import type { MeasureText } from './measure.ts';
import { addLine, measure } from './measure.ts';

/**
 * Creates a function that measures each text only once, because that causes a layout of the page.
 */
function newMeasurer(): MeasureText {
  const known = new Map<string, Size>();
  return (text, style, largest) => {
    const key = `${style} ${largest} ${text}`;
    const size = known.get(key) ?? measure.text(text, style, largest);
    known.set(key, size);
    return size;
  };
}

let measureText = newMeasurer();
const listeners = new Set<() => void>();

/** Adds a text that stays on the page. When its width changes, all measured sizes are outdated. */
function addSample(): HTMLElement {
  const line = addLine('Wexal 0123', 'textStyleRegular17');
  let { offsetWidth: width } = line;
  const observer = new ResizeObserver(() => {
    if (line.offsetWidth === width) return;
    width = line.offsetWidth;
    measureText = newMeasurer();
    for (const listener of listeners) listener();
  });
  observer.observe(line);
  return line;
}

let sample: HTMLElement | undefined;

function currentMeasurer(): MeasureText {
  sample ??= addSample();
  return measureText;
}

function follow(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * Returns a function that measures texts, for components that calculate their own layout, such as
 * charts. They re-render with a new function when the font has loaded or the text size has changed.
 */
export const useMeasureText = (): MeasureText => useSyncExternalStore(follow, currentMeasurer);
