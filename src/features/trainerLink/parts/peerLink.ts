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

/** The older model has a better picture to spare. */
const qualityMultiplier = (deviceId: string): number => (deviceId.startsWith('0806') ? 1.5 : 1);

interface PeerLinkOptions {
  readonly signaling: Signaling;
  readonly trainer: DiscoveredWexal;
  readonly disableStunTraversal: boolean;
  /** Hears of nothing once the link is closed. */
  readonly onState: (state: PeerState) => void;
  readonly onMessage: (message: PeerLinkMessage) => void;
}

/** A direct link to a trainer, agreed on by way of the signaling service. */
export function createPeerLink(options: PeerLinkOptions) {
  const { signaling, trainer, disableStunTraversal, onState, onMessage } = options;
  const { remotePeerId: targetId, deviceId } = trainer;
  let peer: Peer | undefined;
  let isClosed = false;
  let isAnswered = false;
  const early: IceCandidate[] = [];

  const sendOffer = (offer: object) =>
    signaling.send('offer', targetId, { sdp: JSON.stringify(offer) });

  async function addCandidate(candidate: IceCandidate): Promise<void> {
    try {
      await peer?.addRemoteIceCandidate(candidate);
      log.debug('Remote ICE candidate added');
    } catch (error) {
      log.error('Failed to add ICE candidate', error);
    }
  }

  const receivers: Readonly<Record<string, (message: SignalingMessage) => Promise<void>>> = {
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
      isAnswered = true;
      log.debug('Remote answer accepted');
      while (early.length > 0) await addCandidate(early.shift()!);
    },
    // A trainer sends its candidates as `sdp`, though those of the phone go out as `candidate`.
    async candidate({ sdp = '' }) {
      if (sdp === '') return;
      const candidate = IceCandidate.read(parseJson(sdp));
      if (isAnswered) return addCandidate(candidate);
      log.debug('New pending remote ICE candidate');
      early.push(candidate);
    },
  };

  const stopListening = signaling.listen((message) => {
    if (message.senderId !== targetId) return;
    receivers[message.type]?.(message).catch((error: unknown) =>
      log.error(`Failed to process ${message.type} message`, error),
    );
  });

  return {
    /** Throws if no offer could be made; whether the trainer takes it, `onState` tells. */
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
        onCandidate: (candidate) =>
          void signaling.send('candidate', targetId, {
            candidate: JSON.stringify(IceCandidate.write(candidate)),
          }),
        onRenegotiation: (sdp) => void sendOffer({ sdp, type: 'OFFER' }),
      });
      peer = opened;
      if (isClosed) await peer.close();
      if (isClosed) return;
      await sendOffer({ sdp: await peer.createOffer() });
      log.debug('Local offer sent');
    },
    /** For what only concerns this phone: its camera, its clock. */
    get peer(): Peer | undefined {
      return peer;
    },
    async close(): Promise<void> {
      isClosed = true;
      early.length = 0;
      stopListening();
      await peer?.close();
    },
  };
}

export type PeerLink = ReturnType<typeof createPeerLink>;
