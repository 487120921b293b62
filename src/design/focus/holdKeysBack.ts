/** Lets a key that is still held press nothing but what it came down on: not a button or field that this led to. */
export function holdKeysBack(): () => void {
  const gone = new AbortController();
  let pressed: EventTarget | null;
  const check = (event: KeyboardEvent) => {
    if (!event.repeat) pressed = event.target;
    if (event.key !== 'Enter' || event.target === pressed) return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('keydown', check, { signal: gone.signal, capture: true });
  return () => gone.abort();
}
