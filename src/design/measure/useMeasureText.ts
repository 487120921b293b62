import { useLayoutEffect, useState } from 'react';
import type { MeasureText } from './measure.ts';
import { addLine, measure } from './measure.ts';

const newMeasurer =
  (): MeasureText =>
  (...text) =>
    measure.text(...text);

/**
 * For what is laid out by hand, such as a chart: `const measureText = useMeasureText()`. It is another
 * function, and so the component drawn anew, once the font arrives or the member's text size changes.
 */
export function useMeasureText(): MeasureText {
  const [measureText, setMeasurer] = useState(newMeasurer);
  useLayoutEffect(() => {
    const sample = addLine('Wexal 0123', 'textStyleRegular17');
    let { offsetWidth: width } = sample;
    const observer = new ResizeObserver(() => {
      if (sample.offsetWidth === width) return;
      width = sample.offsetWidth;
      setMeasurer(newMeasurer);
    });
    observer.observe(sample);
    return () => {
      observer.disconnect();
      sample.remove();
    };
  }, []);
  return measureText;
}
