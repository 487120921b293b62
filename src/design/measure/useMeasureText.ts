import { useSyncExternalStore } from 'react';
import type { Size } from '#models/size.ts';
import type { MeasureText } from './measure.ts';
import { addLine, measure } from './measure.ts';

/** Asks for each text once: the browser lays the whole page out to answer. */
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

/** Stays on the page: its width tells when the sizes of all texts have changed. */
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
 * For what is laid out by hand, such as a chart: `const measureText = useMeasureText()`. It is another
 * function, and so the component drawn anew, once the font arrives or the member's text size changes.
 */
export const useMeasureText = (): MeasureText => useSyncExternalStore(follow, currentMeasurer);
