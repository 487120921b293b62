import type { PeerState } from '#host/peer.ts';
import type { DiscoveredWexal } from '#models/devices/trainerLink.ts';
import { createSharedStore } from '#store/sharedState.ts';

const TIMEOUT_MS = 20_000;

export type LinkStatus = 'connecting' | PeerState;

interface LinkState {
  readonly status: LinkStatus;
  readonly discovery: 'stopped' | 'inProgress' | 'failed';
  /** Trainers that have offered a connection, the newest last. */
  readonly trainers: readonly DiscoveredWexal[];
  /** Kept when the link is lost, so the camera can reconnect to the same trainer. */
  readonly lastTrainer?: DiscoveredWexal;
}

/**
 * State of the phone's link to a trainer. Only the functions that search, connect and close change
 * it.
 */
export const trainerLink = createSharedStore(
  { status: 'disconnected', discovery: 'stopped', trainers: [] } as LinkState,
  { changed: (_state: LinkState, changes: Partial<LinkState>) => changes },
);

/**
 * Resolves with the first defined result of `select`, which is called on each change of the link.
 * Resolves with undefined after a timeout or if the signal is aborted.
 */
export const waitForLink = <T>(
  select: (state: LinkState) => T | undefined,
  signal?: AbortSignal,
): Promise<T | undefined> =>
  new Promise((resolve) => {
    const end = (found?: T) => {
      stop();
      clearTimeout(timer);
      resolve(found);
    };
    const cancel = () => end();
    const check = () => {
      const found = select(trainerLink.read());
      if (found !== undefined) end(found);
    };
    const stop = trainerLink.subscribe(check);
    const timer = setTimeout(cancel, TIMEOUT_MS);
    signal?.addEventListener('abort', cancel);
    check();
  });
