const CONTROL = 'a[href], button, input, textarea';

/**
 * Lets the Tab key stop only at controls. Otherwise, Firefox would also stop at videos, dialogs and
 * scrollable elements, which have no useful name for screen readers. Other browsers stop at a
 * scrollable element only if it contains no control.
 */
export function tabPastScrollers(): () => void {
  const controller = new AbortController();
  const skipScrollers = ({ key }: KeyboardEvent) => {
    if (key !== 'Tab') return;
    const around = document.querySelectorAll<HTMLElement>(`:not([tabindex]):has(${CONTROL})`);
    for (const element of around)
      if (/auto|scroll/.test(getComputedStyle(element).overflow)) element.tabIndex = -1;
    for (const box of document.querySelectorAll<HTMLElement>('video, dialog')) box.tabIndex = -1;
  };
  addEventListener('keydown', skipScrollers, { signal: controller.signal, capture: true });
  return () => controller.abort();
}
