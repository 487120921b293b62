import { expect, onTestFinished, test, vi } from 'vitest';
import type { Duration } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { subscribeToVideoFrames } from './video.ts';

test('subscribeToVideoFrames calls the listener at the requested position and after a jump', () => {
  vi.useFakeTimers();
  let callback: VideoFrameRequestCallback | undefined;
  const prototype = HTMLVideoElement.prototype;
  prototype.requestVideoFrameCallback = (next) => {
    callback = next;
    return 1;
  };
  prototype.cancelVideoFrameCallback = () => (callback = undefined);
  onTestFinished(() => {
    Reflect.deleteProperty(prototype, 'requestVideoFrameCallback');
    Reflect.deleteProperty(prototype, 'cancelVideoFrameCallback');
  });
  const video = document.createElement('video');
  video.playbackRate = 2;
  const seen: Duration[] = [];
  const stop = subscribeToVideoFrames(video, (position) => {
    seen.push(position);
    return seconds(10);
  });
  const show = (mediaTime: number) => {
    const previous = callback;
    callback = undefined;
    previous?.(0, { mediaTime } as VideoFrameCallbackMetadata);
  };

  show(0);
  vi.advanceTimersByTime(4_800);
  show(9.6);
  vi.advanceTimersByTime(100);
  show(9.8);
  video.dispatchEvent(new Event('seeking'));
  show(3);
  stop();
  vi.advanceTimersByTime(10_000);
  show(10);
  expect(seen).toEqual([0, 9.8, 3].map(seconds));
});
