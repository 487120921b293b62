import { expect, onTestFinished, test, vi } from 'vitest';
import type { Duration } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { subscribeToVideoFrames } from './video.ts';

test('subscribeToVideoFrames calls the listener at the requested position and after a jump', () => {
  vi.useFakeTimers();
  let asked: VideoFrameRequestCallback | undefined;
  const video = HTMLVideoElement.prototype;
  video.requestVideoFrameCallback = (callback) => {
    asked = callback;
    return 1;
  };
  video.cancelVideoFrameCallback = () => (asked = undefined);
  onTestFinished(() => {
    Reflect.deleteProperty(video, 'requestVideoFrameCallback');
    Reflect.deleteProperty(video, 'cancelVideoFrameCallback');
  });
  const film = document.createElement('video');
  film.playbackRate = 2;
  const seen: Duration[] = [];
  const stop = subscribeToVideoFrames(film, (position) => {
    seen.push(position);
    return seconds(10);
  });
  const show = (mediaTime: number) => {
    const tell = asked;
    asked = undefined;
    tell?.(0, { mediaTime } as VideoFrameCallbackMetadata);
  };

  show(0);
  vi.advanceTimersByTime(4_800);
  show(9.6);
  vi.advanceTimersByTime(100);
  show(9.8);
  film.dispatchEvent(new Event('seeking'));
  show(3);
  stop();
  vi.advanceTimersByTime(10_000);
  show(10);
  expect(seen).toEqual([0, 9.8, 3].map(seconds));
});
