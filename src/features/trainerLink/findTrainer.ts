import type { DiscoveredWexal } from '#models/devices/trainerLink.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { trainerLink, waitForLink } from './linkState.ts';
import { withOffer } from './parts/discovery.ts';
import type { Signaling } from './parts/signaling.ts';
import { openSignaling } from './parts/signaling.ts';

const log = namedLogger('P2PWebRtcServer');
const { changed } = trainerLink.actions;

/**
 * The search for trainers that all callers of `findTrainer` share. It stops with the last caller.
 */
interface Discovery {
  searches: number;
}
let discovery: Discovery | undefined;
let signaling: Signaling | undefined;

/**
 * Returns the connection to the signaling service, through which the trainers that were found can
 * be reached.
 */
export const currentSignaling = (): Signaling | undefined => signaling;

function endDiscovery(): void {
  discovery = undefined;
  changed({ discovery: 'stopped' });
}

/** Stops all searches, and closes the connection to the signaling service. */
export function stopSearching(): void {
  signaling?.close();
  signaling = undefined;
  if (discovery) endDiscovery();
}

async function discover(mine: Discovery): Promise<void> {
  signaling?.close();
  signaling = undefined;
  changed({ discovery: 'inProgress', trainers: [] });
  try {
    const opened = await openSignaling(selectFromStore(selectSignedInMemberId) ?? '');
    if (discovery !== mine) return opened.close();
    signaling = opened;
    opened.listen((message) =>
      changed({ trainers: withOffer(trainerLink.read().trainers, message) }),
    );
    await opened.announceWaiting();
  } catch (error) {
    log.warn('Failed to connect to signaling server', error);
    if (discovery === mine) changed({ discovery: 'failed' });
  }
}

const isLinking = () => ['connecting', 'connected'].includes(trainerLink.read().status);

/**
 * Searches for a trainer of the member that is turned on, optionally with this id. Returns
 * undefined if there is none.
 */
export async function findTrainer(
  signal: AbortSignal,
  deviceId?: string,
): Promise<DiscoveredWexal | undefined> {
  if (signal.aborted || isLinking()) return undefined;
  const isFirst = discovery === undefined;
  const mine = (discovery ??= { searches: 0 });
  mine.searches += 1;
  if (isFirst) void discover(mine);
  const result = await waitForLink(({ trainers, discovery: state }) => {
    const trainer = trainers.find((one) => deviceId === undefined || one.deviceId === deviceId);
    const isOver = discovery !== mine || state !== 'inProgress';
    return trainer || isOver ? { trainer } : undefined;
  }, signal);
  mine.searches -= 1;
  if (mine.searches === 0 && discovery === mine) {
    // To connect to the trainer, the signaling service is still needed.
    if (result?.trainer || isLinking()) endDiscovery();
    else stopSearching();
  }
  return result?.trainer;
}
