const CONTROL = 'a[href], button, input, textarea';

/**
 * Lets the Tab key go from control to control. Firefox would also stop at films, dialogs and whatever
 * scrolls, which have no name or say all that is in them; the others do so only where there is nothing else to stop at.
 */
export function tabPastScrollers(): () => void {
  const gone = new AbortController();
  const clearTheWay = ({ key }: KeyboardEvent) => {
    if (key !== 'Tab') return;
    const around = document.querySelectorAll<HTMLElement>(`:not([tabindex]):has(${CONTROL})`);
    for (const element of around)
      if (/auto|scroll/.test(getComputedStyle(element).overflow)) element.tabIndex = -1;
    for (const box of document.querySelectorAll<HTMLElement>('video, dialog')) box.tabIndex = -1;
  };
  addEventListener('keydown', clearTheWay, { signal: gone.signal, capture: true });
  return () => gone.abort();
}
