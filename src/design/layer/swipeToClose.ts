/** Minimum distance of a swipe that closes the sheet, in pixels. A quick swipe can be shorter. */
const FAR_ENOUGH = 96;
const FAR_ENOUGH_IF_QUICK = 24;
/** Minimum speed of a quick swipe, in pixels per millisecond. */
const QUICK = 0.5;

/**
 * Lets the member drag a sheet down, by its handle or by content that is scrolled to the top. Calls
 * `onPulled` if the swipe was long enough, until the returned function is called.
 */
export function enableSwipeToClose(content: HTMLElement, onPulled: () => void): () => void {
  const gone = new AbortController();
  const sheet = content.parentElement!;
  let start: { readonly y: number; readonly at: number } | undefined;
  let pulled = 0;

  const pull = (distance: number): void => {
    pulled = Math.max(distance, 0);
    sheet.style.translate = pulled ? `0 ${pulled}px` : '';
    sheet.style.transition = pulled ? 'none' : '';
  };
  const begin = ({ touches, target, timeStamp }: TouchEvent): void => {
    const isAtTop = content.scrollTop <= 0 || target === content.firstElementChild;
    const isPull = touches.length === 1 && isAtTop;
    start = isPull ? { y: touches[0]!.clientY, at: timeStamp } : undefined;
  };
  const move = (event: TouchEvent): void => {
    if (!start) return;
    const distance = event.touches[0]!.clientY - start.y;
    const isScroll = !event.cancelable || (pulled === 0 && distance <= 0);
    if (isScroll) return void (start = undefined);
    event.preventDefault(); // otherwise the browser would scroll
    pull(distance);
  };
  const end = ({ type, timeStamp }: TouchEvent): void => {
    const isQuick = pulled / (timeStamp - (start?.at ?? 0)) > QUICK;
    const isFar = pulled >= (isQuick ? FAR_ENOUGH_IF_QUICK : FAR_ENOUGH);
    pull(0);
    if (type === 'touchend' && isFar) onPulled();
  };
  const { signal } = gone;
  content.addEventListener('touchstart', begin, { passive: true, signal });
  content.addEventListener('touchmove', move, { passive: false, signal });
  content.addEventListener('touchend', end, { signal });
  content.addEventListener('touchcancel', end, { signal });
  return () => gone.abort();
}
