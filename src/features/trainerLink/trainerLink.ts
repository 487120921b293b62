/*
 * Owns the phone's one link to a trainer, from connecting to closing. Connecting creates a peer
 * link whose state changes start the heartbeat or end the link, and whose messages go to a buffer,
 * apart from heartbeat answers. The ways of ending a link meet in endLink, which publishes the new
 * status at once and closes the connection in the background. Events count only while their link
 * is the current one, and a new link starts connecting only after the last one has closed.
 */
import type { PeerState, StreamQuality } from '#host/peer.ts';
import type { DiscoveredWexal, PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { onSessionEnd } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { currentSignaling, stopSearching } from './findTrainer.ts';
import { trainerLink, waitForLink } from './linkState.ts';
import { clockOffset, HEARTBEAT, HEARTBEAT_ANSWER, startHeartbeat } from './parts/heartbeat.ts';
import type { PeerLink } from './parts/peerLink.ts';
import { createPeerLink } from './parts/peerLink.ts';

const log = namedLogger('P2PWebRtcServer');
const { changed } = trainerLink.actions;

/**
 * Messages of the trainer, buffered until a camera reads them. Only the latest state of the
 * trainer's display is kept.
 */
export const trainerMessages = createBufferedChannel<PeerLinkMessage>(
  (one, next) => one.route === '/workout/hud-state' && next.route === one.route,
);

/**
 * Cleared as soon as a link ends, even while its connection is still closing. Callbacks compare
 * against it to tell whether their link is still current.
 */
let peerLink: PeerLink | undefined;
let heartbeat: ReturnType<typeof startHeartbeat> | undefined;
/**
 * Resolves when the last connection is closed. Until then, the phone may still send events about
 * it.
 */
let lastIsClosed: Promise<unknown> = Promise.resolve();

function endLink(
  status: 'connectionFailure' | 'disconnected',
  lastMessage: Promise<unknown> = Promise.resolve(),
): void {
  heartbeat?.stop();
  heartbeat = undefined;
  stopSearching();
  // Taken over and cleared first, so a repeated call finds no link and changes neither the status
  // nor the pending closure.
  const ended = peerLink;
  peerLink = undefined;
  if (!ended) return;
  // Waits for the last message before closing, or the farewell could be cut off. Errors are caught
  // so that this promise always resolves; a rejection would make the next connection attempt fail.
  lastIsClosed = lastMessage
    .then(() => ended.close())
    .catch((error: unknown) => log.error('Failed to close', error));
  changed({ status });
}

function followPeer(state: PeerState): void {
  if (state !== 'connected') return endLink(state);
  // The phone may report "connected" again, which must not start a second heartbeat.
  heartbeat ??= startHeartbeat(
    () =>
      void sendToTrainer(HEARTBEAT, {
        headers: { feature_support_video_recording_pause_resume: 'true' },
      }),
    () => endLink('connectionFailure'),
  );
  changed({ status: state });
}

function receive(message: PeerLinkMessage): void {
  // Answers to heartbeats stop here and never reach the camera's buffer.
  if (message.route !== HEARTBEAT_ANSWER) return trainerMessages.put(message);
  heartbeat?.answered();
  const offset = clockOffset(message);
  if (offset !== undefined) void peerLink?.peer?.setTimeSyncOffset(offset);
}

/**
 * Connects the phone to a trainer that `findTrainer` has returned. Returns true if that succeeds.
 */
export async function connectToTrainer(trainer: DiscoveredWexal): Promise<boolean> {
  changed({ lastTrainer: trainer });
  const signaling = currentSignaling();
  if (!signaling) return false;
  log.debug(
    `Local (id: ${signaling.localPeerId}) and remote (id: ${trainer.remotePeerId}) peers are wishing to connect`,
  );
  // Messages left over from an earlier link must not control the camera on the new one.
  trainerMessages.empty();
  // Refers to a constant that is assigned on the next statement, so createPeerLink must not report
  // events before it returns.
  const isCurrent = () => peerLink === mine;
  const mine = createPeerLink({
    signaling,
    trainer,
    disableStunTraversal: isFeatureFlagOn('mobile_p2p_disable_stun'),
    onState: (state) => isCurrent() && followPeer(state),
    onMessage: (message) => isCurrent() && receive(message),
  });
  peerLink = mine;
  // Must precede the wait below, which takes any status other than "connecting" as the outcome and
  // would otherwise accept an old one.
  changed({ status: 'connecting' });
  try {
    const outcome = waitForLink(({ status }) => (status === 'connecting' ? undefined : status));
    // The outcome can win this race, for example if the link is closed while the phone is still
    // connecting.
    await Promise.race([lastIsClosed.then(() => mine.connect()), outcome]);
    // An undefined outcome means that the wait ended without a decision.
    if ((await outcome) === undefined) throw new Error('The trainer does not respond');
  } catch (error) {
    log.error('Failed to establish p2p connection', error);
    // If another link has taken over in the meantime, this failure must not end it.
    if (isCurrent()) endLink('connectionFailure');
  }
  return isCurrent() && trainerLink.read().status === 'connected';
}

interface Content {
  readonly headers?: PeerLinkMessage['headers'];
  readonly body?: string;
}

/** Sends a message. Returns true if the phone has accepted it. */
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
    // An empty text is sent as zero bytes, whereas undefined sends no body.
    const bytes = body === undefined ? undefined : new TextEncoder().encode(body);
    await peer.sendMessage({ route, headers, body: bytes });
    return true;
  } catch (error) {
    log.info('Failed to invoke platform send method', error);
    return false;
  }
}

/** Starts to stream the phone's camera image to the trainer. */
export const startCameraStream = async (quality: StreamQuality): Promise<unknown> =>
  peerLink?.peer?.startCameraPreview(quality);

/**
 * Without a link this does nothing and resolves with undefined.
 */
export const stopCameraStream = async (): Promise<unknown> => peerLink?.peer?.stopCameraPreview();

/** Closes the link to the trainer, and stops all searches. */
export function closePeerLink(): void {
  // The status is read, and the farewell handed to the peer, before endLink clears the link;
  // afterwards sendToTrainer would refuse to send.
  const isLinked = trainerLink.read().status === 'connected';
  endLink('disconnected', isLinked ? sendToTrainer('/connection/close') : undefined);
}

onSessionEnd(() => {
  // Closing first makes the link outdated, so no further message can enter the buffer after it is
  // emptied.
  closePeerLink();
  trainerMessages.empty();
});
