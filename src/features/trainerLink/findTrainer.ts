import type { DiscoveredWexal } from '#models/devices/trainerLink.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { linkShows, trainerLink } from './linkState.ts';
import { withOffer } from './parts/discovery.ts';
import type { Signaling } from './parts/signaling.ts';
import { openSignaling } from './parts/signaling.ts';

const log = namedLogger('P2PWebRtcServer');
const { changed } = trainerLink.actions;

/** Searches that run at the same time share what they find, and the last one ends it. */
interface Discovery {
  searches: number;
}
let discovery: Discovery | undefined;
let signaling: Signaling | undefined;

/** By which a trainer that has just been found can be reached. */
export const currentSignaling = (): Signaling | undefined => signaling;

function endDiscovery(): void {
  discovery = undefined;
  changed({ discovery: 'stopped' });
}

/** Ends every search, and the call with the service through which trainers are found. */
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

/** Looks for a trainer of the member that is on and in reach: any, or the one with that id. */
export async function findTrainer(
  until: AbortSignal,
  deviceId?: string,
): Promise<DiscoveredWexal | undefined> {
  if (until.aborted || isLinking()) return undefined;
  const isFirst = discovery === undefined;
  const mine = (discovery ??= { searches: 0 });
  mine.searches += 1;
  if (isFirst) void discover(mine);
  const result = await linkShows(({ trainers, discovery: state }) => {
    const trainer = trainers.find((one) => deviceId === undefined || one.deviceId === deviceId);
    const isOver = discovery !== mine || state !== 'inProgress';
    return trainer || isOver ? { trainer } : undefined;
  }, until);
  mine.searches -= 1;
  if (mine.searches === 0 && discovery === mine) {
    // Whoever links with what was found needs the service a little longer.
    if (result?.trainer || isLinking()) endDiscovery();
    else stopSearching();
  }
  return result?.trainer;
}
