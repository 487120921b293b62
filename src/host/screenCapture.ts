import { hostChannel } from './channel.ts';

/** Calls the listener when the member takes a screenshot, until the returned function is called. */
export const onScreenCapture = (listener: () => void): (() => void) =>
  hostChannel('com.wexal.mobile/screen_capture').listen(listener);
