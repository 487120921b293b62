import type { Duration } from '#models/kernel/dateTime.ts';
import { inMilliseconds, microseconds, seconds } from '#models/kernel/dateTime.ts';

/** True if a video is playing. Videos that loop are decoration and don't count. */
export const isVideoPlaying = (): boolean =>
  Array.from(document.querySelectorAll('video')).some(
    ({ paused, ended, loop }) => !paused && !ended && !loop,
  );

/** True if scripts can pass a video to the browser in segments. */
export const hasMediaSources = (): boolean =>
  'MediaSource' in window || 'ManagedMediaSource' in window;

/**
 * `subscribeToVideoFrames` resumes this many milliseconds before the position that the listener
 * needs next.
 */
const LEAD_MS = 100;

/**
 * Calls the listener with the position of each frame until the returned function is called. Because
 * each call makes the browser render the page, the listener can return the next position that it
 * needs. Earlier frames are then skipped, unless the video jumps.
 */
export function subscribeToVideoFrames(
  video: HTMLVideoElement,
  listener: (position: Duration) => Duration | void,
): () => void {
  const controller = new AbortController();
  const { signal } = controller;
  const isKnownByFrame = 'requestVideoFrameCallback' in HTMLVideoElement.prototype;
  if (!isKnownByFrame) {
    video.addEventListener('timeupdate', () => listener(seconds(video.currentTime)), { signal });
    return () => controller.abort();
  }
  let request = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  function stop(): void {
    clearTimeout(timer);
    video.cancelVideoFrameCallback(request);
  }
  function requestFrame(): void {
    stop();
    request = video.requestVideoFrameCallback((_now, { mediaTime }) => {
      const position = seconds(mediaTime);
      const next = listener(position) ?? position;
      if (signal.aborted) return;
      const wait = inMilliseconds(microseconds(next - position)) / video.playbackRate - LEAD_MS;
      if (wait > 0) timer = setTimeout(requestFrame, wait);
      else requestFrame();
    });
  }
  requestFrame();
  for (const name of ['seeking', 'ratechange'])
    video.addEventListener(name, requestFrame, { signal });
  signal.addEventListener('abort', stop);
  return () => controller.abort();
}
