import { allowSounds } from '#host/systemSounds.ts';

let allowed: HTMLVideoElement | undefined;

/** To be called in a tap that leads to a film after a wait: by then a phone would let none begin. */
export function allowFilm(): void {
  allowSounds();
  allowed ??= document.createElement('video');
  allowed.load();
}

/** An element for a film with sound: that for which the member has tapped, if there is one. */
export function takeVideo(): HTMLVideoElement {
  const video = allowed ?? document.createElement('video');
  allowed = undefined;
  return video;
}
