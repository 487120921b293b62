import type { Duration } from '#models/kernel/dateTime.ts';
import { inMilliseconds, microseconds, seconds } from '#models/kernel/dateTime.ts';

/** Whether a film is playing. Decoration plays in a loop and doesn't count. */
export const isVideoPlaying = (): boolean =>
  Array.from(document.querySelectorAll('video')).some(
    ({ paused, ended, loop }) => !paused && !ended && !loop,
  );

/** Whether scripts can feed a film to the browser, piece by piece. */
export const hasMediaSources = (): boolean =>
  'MediaSource' in window || 'ManagedMediaSource' in window;

/** So much earlier than what it waits for, in milliseconds, the page looks at frames again. */
const LEAD = 100;

/**
 * Tells the time of each frame that is shown, until the returned function is called. Each one costs the
 * page a drawing, so a listener may answer up to which position it wants no more, unless the film jumps.
 */
export function followFrames(
  video: HTMLVideoElement,
  listener: (position: Duration) => Duration | void,
): () => void {
  const following = new AbortController();
  const { signal } = following;
  const isKnownByFrame = 'requestVideoFrameCallback' in HTMLVideoElement.prototype;
  if (!isKnownByFrame) {
    video.addEventListener('timeupdate', () => listener(seconds(video.currentTime)), { signal });
    return () => following.abort();
  }
  let request = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  function stop(): void {
    clearTimeout(timer);
    video.cancelVideoFrameCallback(request);
  }
  function ask(): void {
    stop();
    request = video.requestVideoFrameCallback((_now, { mediaTime }) => {
      const position = seconds(mediaTime);
      const next = listener(position) ?? position;
      if (signal.aborted) return;
      const wait = inMilliseconds(microseconds(next - position)) / video.playbackRate - LEAD;
      if (wait > 0) timer = setTimeout(ask, wait);
      else ask();
    });
  }
  ask();
  for (const name of ['seeking', 'ratechange']) video.addEventListener(name, ask, { signal });
  signal.addEventListener('abort', stop);
  return () => following.abort();
}
