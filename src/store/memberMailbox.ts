import { mailbox } from '#models/kernel/mailbox.ts';
import { onSessionEnd } from './session.ts';

/** A mailbox for what a member asks of a page that is still to come: nobody gets it after the log-out. */
export function memberMailbox<T>() {
  const box = mailbox<T>();
  onSessionEnd(box.empty);
  return box;
}
