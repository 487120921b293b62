import type { PeerState } from '#host/peer.ts';
import type { DiscoveredWexal } from '#models/devices/trainerLink.ts';
import { sharedState } from '#store/sharedState.ts';

const PATIENCE_MS = 20_000;

export type LinkStatus = 'connecting' | PeerState;

interface LinkState {
  readonly status: LinkStatus;
  readonly discovery: 'stopped' | 'inProgress' | 'failed';
  /** Who has offered a link, the newest last. */
  readonly trainers: readonly DiscoveredWexal[];
  /** Stays when the link is lost: the camera looks for the same one again. */
  readonly lastTrainer?: DiscoveredWexal;
}

/** The phone's one link to a trainer. Only what searches, links and closes changes it. */
export const trainerLink = sharedState(
  { status: 'disconnected', discovery: 'stopped', trainers: [] } as LinkState,
  { changed: (_state: LinkState, changes: Partial<LinkState>) => changes },
);

/** Waits until the link shows what is looked for; nothing if that takes too long, or nobody waits any more. */
export const linkShows = <T>(
  look: (state: LinkState) => T | undefined,
  until?: AbortSignal,
): Promise<T | undefined> =>
  new Promise((resolve) => {
    const end = (found?: T) => {
      stop();
      clearTimeout(timer);
      resolve(found);
    };
    const giveUp = () => end();
    const check = () => {
      const found = look(trainerLink.read());
      if (found !== undefined) end(found);
    };
    const stop = trainerLink.subscribe(check);
    const timer = setTimeout(giveUp, PATIENCE_MS);
    until?.addEventListener('abort', giveUp);
    check();
  });
