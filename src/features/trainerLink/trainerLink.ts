import type { PeerState, StreamQuality } from '#host/peer.ts';
import type { DiscoveredWexal, PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { mailbox } from '#models/kernel/mailbox.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';
import { sharedState } from '#store/sharedState.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { withOffer } from './parts/discovery.ts';
import { clockOffset, HEARTBEAT, HEARTBEAT_ANSWER, startHeartbeat } from './parts/heartbeat.ts';
import type { PeerLink } from './parts/peerLink.ts';
import { createPeerLink } from './parts/peerLink.ts';
import type { Signaling } from './parts/signaling.ts';
import { openSignaling } from './parts/signaling.ts';

const log = namedLogger('P2PWebRtcServer');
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

/** The phone's one link to a trainer. Only the functions of this file change it. */
export const trainerLink = sharedState(
  { status: 'disconnected', discovery: 'stopped', trainers: [] } as LinkState,
  { changed: (_state: LinkState, changes: Partial<LinkState>) => changes },
);
const { changed } = trainerLink.actions;

/** What the trainer has said, until somebody reads it. */
export const trainerMessages = mailbox<PeerLinkMessage>();

/** Searches that run at the same time share what they find, and the last one ends it. */
interface Discovery {
  searches: number;
}
let discovery: Discovery | undefined;
let signaling: Signaling | undefined;
let peerLink: PeerLink | undefined;
let heartbeat: ReturnType<typeof startHeartbeat> | undefined;
/** Until then the phone may still speak of the last connection. */
let lastIsClosed: Promise<unknown> = Promise.resolve();

/** Waits until the link shows what is looked for; nothing if that takes too long, or nobody waits any more. */
const seen = <T>(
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

function hangUp(): void {
  signaling?.close();
  signaling = undefined;
}

async function discover(mine: Discovery): Promise<void> {
  hangUp();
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

function stopDiscovery(): void {
  discovery = undefined;
  changed({ discovery: 'stopped' });
}

/** Looks for a trainer of the member that is on and in reach: any, or the one with that id. */
export async function findTrainer(
  until: AbortSignal,
  deviceId?: string,
): Promise<DiscoveredWexal | undefined> {
  if (['connecting', 'connected'].includes(trainerLink.read().status)) return undefined;
  const isFirst = discovery === undefined;
  const mine = (discovery ??= { searches: 0 });
  mine.searches += 1;
  if (isFirst) void discover(mine);
  const isWanted = (trainer: DiscoveredWexal) =>
    deviceId === undefined || trainer.deviceId === deviceId;
  const found = await seen((state) => {
    const isOver = discovery !== mine || state.discovery !== 'inProgress';
    return state.trainers.find(isWanted) ?? (isOver ? 'nobody' : undefined);
  }, until);
  const trainer = found === 'nobody' ? undefined : found;
  mine.searches -= 1;
  if (mine.searches === 0 && discovery === mine) {
    stopDiscovery();
    if (!trainer) hangUp();
  }
  return trainer;
}

function endLink(status: 'connectionFailure' | 'disconnected'): void {
  heartbeat?.stop();
  hangUp();
  const ended = peerLink;
  peerLink = undefined;
  if (discovery) stopDiscovery();
  if (!ended) return;
  lastIsClosed = ended.close().catch((error: unknown) => log.error('Failed to close', error));
  changed({ status });
}

function followPeer(state: PeerState): void {
  if (state !== 'connected') return endLink(state);
  heartbeat = startHeartbeat(
    () =>
      void sendToTrainer(HEARTBEAT, {
        headers: { feature_support_video_recording_pause_resume: 'true' },
      }),
    () => endLink('connectionFailure'),
  );
  changed({ status: state });
}

function receive(message: PeerLinkMessage): void {
  if (message.route !== HEARTBEAT_ANSWER) return trainerMessages.put(message);
  heartbeat?.answered();
  const offset = clockOffset(message);
  if (offset !== undefined) void peerLink?.peer?.setTimeSyncOffset(offset);
}

/** Links the phone with a trainer that has just been found, and says whether that worked. */
export async function connectToTrainer(trainer: DiscoveredWexal): Promise<boolean> {
  changed({ lastTrainer: trainer });
  if (!signaling) return false;
  log.debug(
    `Local (id: ${signaling.localPeerId}) and remote (id: ${trainer.remotePeerId}) peers are wishing to connect`,
  );
  trainerMessages.empty();
  const isCurrent = () => peerLink === mine;
  const mine = createPeerLink({
    signaling,
    trainer,
    disableStunTraversal: isFeatureFlagOn('mobile_p2p_disable_stun'),
    onState: (state) => isCurrent() && followPeer(state),
    onMessage: (message) => isCurrent() && receive(message),
  });
  peerLink = mine;
  changed({ status: 'connecting' });
  try {
    await lastIsClosed;
    await mine.connect();
    const status = await seen((state) =>
      state.status === 'connecting' ? undefined : state.status,
    );
    if (status === undefined) throw new Error('The trainer does not answer');
  } catch (error) {
    log.error('Failed to establish p2p connection', error);
    if (isCurrent()) endLink('connectionFailure');
  }
  return isCurrent() && trainerLink.read().status === 'connected';
}

interface Content {
  readonly headers?: PeerLinkMessage['headers'];
  readonly body?: string;
}

/** Says whether the message is on its way. */
export async function sendToTrainer(
  route: string,
  { headers = {}, body }: Content = {},
): Promise<boolean> {
  const peer = peerLink?.peer;
  if (!peer || trainerLink.read().status !== 'connected') {
    log.warn('Cant send message, not connected');
    return false;
  }
  try {
    const bytes = body === undefined ? undefined : new TextEncoder().encode(body);
    await peer.sendMessage({ route, headers, body: bytes });
    return true;
  } catch (error) {
    log.info('Failed to invoke platform send method', error);
    return false;
  }
}

/** Lets the trainer show what the phone's camera sees. */
export const startCameraStream = async (quality: StreamQuality): Promise<unknown> =>
  peerLink?.peer?.startCameraPreview(quality);

export const stopCameraStream = async (): Promise<unknown> => peerLink?.peer?.stopCameraPreview();

/** Ends the link, and any search for one. */
export function closePeerLink(): void {
  if (trainerLink.read().status === 'connected') void sendToTrainer('/connection/close');
  endLink('disconnected');
}

onSessionEnd(closePeerLink);
