import { mailbox } from '#models/kernel/mailbox.ts';
import { onSessionEnd } from './session.ts';

/** Creates a mailbox for requests to a page that hasn't opened yet. It is emptied at log-out. */
export function memberMailbox<T>() {
  const box = mailbox<T>();
  onSessionEnd(box.empty);
  return box;
}
