import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';

export const HEARTBEAT = '/connection/heartbeat';
export const HEARTBEAT_ANSWER = '/connection/heartbeat/ack';

const EVERY_MS = 5_000;
const MAX_UNANSWERED = 5;

/**
 * Returns how many milliseconds the trainer's clock is ahead of the phone's. Undefined if the
 * response doesn't contain the times.
 */
export function clockOffset({ headers }: PeerLinkMessage): number | undefined {
  const at = (name: string) => (/^-?\d+$/.test(headers[name] ?? '') ? Number(headers[name]) : NaN);
  const theirs = at('heartbeatServerRequestTimestamp') + at('originTimestamp');
  const ours = at('heartbeatClientRequestTimestamp') + at('timestamp');
  const offset = Math.trunc((theirs - ours) / 2);
  return Number.isNaN(offset) ? undefined : offset;
}

/**
 * Sends a heartbeat every five seconds. Calls `onLost` after five heartbeats without a response.
 */
export function startHeartbeat(send: () => void, onLost: () => void) {
  let unanswered = 0;
  const timer = setInterval(() => {
    if (unanswered === MAX_UNANSWERED) return onLost();
    unanswered += 1;
    send();
  }, EVERY_MS);
  return {
    answered: (): void => {
      unanswered = 0;
    },
    stop: (): void => clearInterval(timer),
  };
}
