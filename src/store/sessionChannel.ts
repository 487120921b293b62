import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';
import { onSessionEnd } from './session.ts';

/** Creates a channel for requests to a page that hasn't opened yet. It is emptied at log-out. */
export function createSessionChannel<T>() {
  const channel = createBufferedChannel<T>();
  onSessionEnd(channel.empty);
  return channel;
}
