import { hostChannel } from './channel.ts';

/** Tells whenever the member takes a picture of the screen, until the returned function is called. */
export const onScreenCapture = (listener: () => void): (() => void) =>
  hostChannel('com.wexal.mobile/screen_capture').listen(listener);
