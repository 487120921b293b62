const CONTROL = 'a[href], button, input, textarea';

/**
 * Lets the Tab key go from control to control. Firefox would also stop at films and at whatever scrolls, where
 * a screen reader has no name to tell; the others do so only where there is nothing else to stop at.
 */
export function tabPastScrollers(): () => void {
  const gone = new AbortController();
  const clearTheWay = ({ key }: KeyboardEvent) => {
    if (key !== 'Tab') return;
    const around = document.querySelectorAll<HTMLElement>(`:not([tabindex]):has(${CONTROL})`);
    for (const element of around)
      if (/auto|scroll/.test(getComputedStyle(element).overflow)) element.tabIndex = -1;
    for (const film of document.querySelectorAll('video')) film.tabIndex = -1;
  };
  addEventListener('keydown', clearTheWay, { signal: gone.signal, capture: true });
  return () => gone.abort();
}
