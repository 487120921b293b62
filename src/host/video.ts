import type { Duration } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';

/** Whether a film is playing. Decoration plays in a loop and doesn't count. */
export const isVideoPlaying = (): boolean =>
  Array.from(document.querySelectorAll('video')).some(
    ({ paused, ended, loop }) => !paused && !ended && !loop,
  );

/** Whether scripts can feed a film to the browser, piece by piece. */
export const hasMediaSources = (): boolean =>
  'MediaSource' in window || 'ManagedMediaSource' in window;

/** Tells the time of each frame that is shown, until the returned function is called. */
export function followFrames(
  video: HTMLVideoElement,
  listener: (position: Duration) => void,
): () => void {
  const isKnownByFrame = 'requestVideoFrameCallback' in HTMLVideoElement.prototype;
  if (!isKnownByFrame) {
    const tell = () => listener(seconds(video.currentTime));
    video.addEventListener('timeupdate', tell);
    return () => video.removeEventListener('timeupdate', tell);
  }
  let request = 0;
  const askAgain = () => {
    request = video.requestVideoFrameCallback((_now, { mediaTime }) => {
      askAgain();
      listener(seconds(mediaTime));
    });
  };
  askAgain();
  return () => video.cancelVideoFrameCallback(request);
}
