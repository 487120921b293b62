/*
 * Negotiates a WebRTC connection with one trainer. `connect` opens the phone's peer and sends an
 * offer through the signaling service; the trainer's replies come back through the listener, which
 * hands each to the receiver for its type. Candidates that arrive before the answer wait in
 * `early`. The listener is registered on creation, so replies can't be missed, and it stays until
 * `close`.
 */
import type { Peer, PeerState } from '#host/peer.ts';
import { openPeer } from '#host/peer.ts';
import type {
  DiscoveredWexal,
  PeerLinkMessage,
  SignalingMessage,
} from '#models/devices/trainerLink.ts';
import { IceCandidate, WebRtcOffer } from '#models/devices/trainerLink.ts';
import { parseJson, textAt } from '#models/kernel/json.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { Signaling } from './signaling.ts';

const log = namedLogger('P2PWebRtcPeerConnection');

/** The older trainer model supports a higher video quality. */
const qualityMultiplier = (deviceId: string): number => (deviceId.startsWith('0806') ? 1.5 : 1);

interface PeerLinkOptions {
  readonly signaling: Signaling;
  readonly trainer: DiscoveredWexal;
  readonly disableStunTraversal: boolean;
  /** Not called after the link was closed. */
  readonly onState: (state: PeerState) => void;
  readonly onMessage: (message: PeerLinkMessage) => void;
}

/** Creates a direct connection to a trainer. It is negotiated through the signaling service. */
export function createPeerLink(options: PeerLinkOptions) {
  const { signaling, trainer, disableStunTraversal, onState, onMessage } = options;
  const { remotePeerId: targetId, deviceId } = trainer;
  let peer: Peer | undefined;
  let isClosed = false;
  let isAnswered = false;
  // Candidates received before the answer, in order of arrival. WebRTC can't apply a remote
  // candidate until the remote description is set.
  const early: IceCandidate[] = [];

  const sendOffer = (offer: object) =>
    signaling.send('offer', targetId, { sdp: JSON.stringify(offer) });

  async function addCandidate(candidate: IceCandidate): Promise<void> {
    // Errors end here, so one bad candidate doesn't keep the rest of `early` from being added.
    try {
      await peer?.addRemoteIceCandidate(candidate);
      log.debug('Remote ICE candidate added');
    } catch (error) {
      log.error('Failed to add ICE candidate', error);
    }
  }

  const receivers: Readonly<Record<string, (message: SignalingMessage) => Promise<void>>> = {
    // Handles an offer made by the trainer, with the roles reversed: the phone creates the answer
    // and sends it back.
    async offer({ senderId, sdp = '{}' }) {
      const offer = parseJson(sdp);
      const [id, description] = [textAt(offer, 'wexalDeviceId'), textAt(offer, 'sdp')];
      const answer = await peer!.createAnswer(
        WebRtcOffer.read({ deviceId: id, senderId, sdp: description }),
      );
      await signaling.send('answer', targetId, { sdp: JSON.stringify({ sdp: answer }) });
    },
    async answer({ sdp = '{}' }) {
      await peer!.setRemoteAnswer(textAt(parseJson(sdp), 'sdp') ?? '');
      // Set before the queue is emptied, so a candidate that arrives meanwhile is added directly
      // and not left behind in `early`.
      isAnswered = true;
      log.debug('Remote answer accepted');
      while (early.length > 0) await addCandidate(early.shift()!);
    },
    // Trainers send their candidates in `sdp`, although they receive those of the phone in
    // `candidate`.
    async candidate({ sdp = '' }) {
      // An empty or absent `sdp` carries no candidate, and parsing it would fail.
      if (sdp === '') return;
      const candidate = IceCandidate.read(parseJson(sdp));
      if (isAnswered) return addCandidate(candidate);
      log.debug('New pending remote ICE candidate');
      early.push(candidate);
    },
  };

  const stopListening = signaling.listen((message) => {
    // The signaling connection is shared by all trainers of the member, so messages from the
    // others are dropped here.
    if (message.senderId !== targetId) return;
    // Types without a receiver, such as `connect`, are ignored. A receiver that fails, for example
    // because `peer` isn't open yet, is logged and the link goes on listening.
    receivers[message.type]?.(message).catch((error: unknown) =>
      log.error(`Failed to process ${message.type} message`, error),
    );
  });

  return {
    /**
     * Sends an offer to the trainer. Throws if the phone can't create one. `onState` reports
     * whether the connection succeeds.
     */
    async connect(): Promise<void> {
      const settings = {
        disableStunTraversal,
        cameraStreamingQualityMultiplier: qualityMultiplier(deviceId),
      };
      const opened = await openPeer(settings, {
        onMessage,
        onState: (state) => {
          log.debug(`onConnectionState(${state})`);
          onState(state);
        },
        // The peer reports its own candidates one at a time, and each is sent on without waiting
        // for the others.
        onCandidate: (candidate) =>
          void signaling.send('candidate', targetId, {
            candidate: JSON.stringify(IceCandidate.write(candidate)),
          }),
        onRenegotiation: (sdp) => void sendOffer({ sdp, type: 'OFFER' }),
      });
      peer = opened;
      // If `close` ran while the peer was opening, it found no peer to close. The new one is
      // closed here, and no offer is sent.
      if (isClosed) await peer.close();
      if (isClosed) return;
      await sendOffer({ sdp: await peer.createOffer() });
      log.debug('Local offer sent');
    },
    /** The phone's side of the connection, to control its camera and clock. */
    get peer(): Peer | undefined {
      return peer;
    },
    async close(): Promise<void> {
      // Set before anything is awaited, so a `connect` that is still opening the peer notices it.
      isClosed = true;
      early.length = 0;
      stopListening();
      await peer?.close();
    },
  };
}

export type PeerLink = ReturnType<typeof createPeerLink>;
