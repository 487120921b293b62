/**
 * Lets a held Enter key press only one element. It is ignored on the next one that gets the focus.
 */
export function ignoreHeldKeys(): () => void {
  const controller = new AbortController();
  let pressed: EventTarget | null;
  const check = (event: KeyboardEvent) => {
    if (!event.repeat) pressed = event.target;
    if (event.key !== 'Enter' || event.target === pressed) return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('keydown', check, { signal: controller.signal, capture: true });
  return () => controller.abort();
}
