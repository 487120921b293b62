import { allowSounds } from './systemSounds.ts';

let allowed: HTMLVideoElement | undefined;

/**
 * Allows a video to start with sound later. Call it in a tap that starts a video after a delay,
 * because browsers allow sound only in response to a tap.
 */
export function unlockAutoplay(): void {
  allowSounds();
  allowed ??= document.createElement('video');
  allowed.load();
}

/** Returns an element for a video with sound: the one from `unlockAutoplay`, if there is one. */
export function takeVideo(): HTMLVideoElement {
  const video = allowed ?? document.createElement('video');
  allowed = undefined;
  return video;
}
