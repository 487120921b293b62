import { readPeerLinkMessage } from '#models/devices/peerLinkMessage.ts';
import type { PeerLinkMessage, WebRtcOffer } from '#models/devices/trainerLink.ts';
import { IceCandidate } from '#models/devices/trainerLink.ts';
import { textIn } from '#models/kernel/json.ts';
import { openBrowserPeer } from './browserPeer.ts';
import { eventsOf, hostChannel, unavailable } from './channel.ts';

export type PeerState = 'connected' | 'connectionFailure' | 'disconnected';

interface PeerSettings {
  readonly disableStunTraversal: boolean;
  readonly cameraStreamingQualityMultiplier: number;
}

/** The listeners of a connection. They aren't called after it has been closed. */
export interface PeerEvents {
  readonly onMessage: (message: PeerLinkMessage) => void;
  readonly onState: (state: PeerState) => void;
  /** Called with a network path (ICE candidate) by which the other device can reach this one. */
  readonly onCandidate: (candidate: IceCandidate) => void;
  /** Called with a new offer when the transmitted media have changed. */
  readonly onRenegotiation: (offer: string) => void;
}

export interface StreamQuality {
  /** Divides the width and height of the camera's image. With 2, both are halved. */
  readonly downscaleFactor: number;
  readonly framesPerSecond: number;
}

/** A direct connection to another device. Offers and answers are session descriptions. */
export interface Peer {
  readonly createOffer: () => Promise<string>;
  readonly createAnswer: (offer: WebRtcOffer) => Promise<string>;
  readonly setRemoteAnswer: (sdp: string) => Promise<unknown>;
  readonly addRemoteIceCandidate: (candidate: IceCandidate) => Promise<unknown>;
  readonly sendMessage: (message: PeerLinkMessage) => Promise<unknown>;
  readonly setTimeSyncOffset: (offset: number) => Promise<unknown>;
  /** Sends the camera's video to the other device. */
  readonly startCameraPreview: (quality: StreamQuality) => Promise<unknown>;
  readonly stopCameraPreview: () => Promise<unknown>;
  readonly close: () => Promise<unknown>;
}

const CHANNEL = 'com.wexal.mobile/web_rtc_client';
const { call } = hostChannel(CHANNEL);

const states: readonly unknown[] = ['connected', 'connectionFailure', 'disconnected'];

function readState(event: unknown): PeerState {
  if (!states.includes(event)) throw new Error(`Unsupported state type: ${String(event)}`);
  return event as PeerState;
}

function readSdp(answer: unknown): string {
  const sdp = textIn(answer);
  if (sdp === undefined) throw new Error('The native shell returned no session description');
  return sdp;
}

const followMessages = eventsOf(`${CHANNEL}_messages`, readPeerLinkMessage);
const followCandidates = eventsOf(`${CHANNEL}_ice_candidates`, (event) => IceCandidate.read(event));
const followState = eventsOf(`${CHANNEL}_connection_state`, readState);
const followRenegotiations = eventsOf(`${CHANNEL}_renegotiations`, (event) =>
  readSdp((event as { readonly sdp?: unknown }).sdp),
);

function followPhone(events: PeerEvents): () => void {
  const ends = [
    followMessages(events.onMessage),
    followCandidates(events.onCandidate),
    followState(events.onState),
    followRenegotiations(events.onRenegotiation),
  ];
  return () => ends.forEach((end) => end());
}

const phonePeer = (stopFollowing: () => void): Peer => ({
  createOffer: async () => readSdp(await call('createOffer')),
  createAnswer: async (offer) => readSdp(await call('createAnswer', { offer })),
  setRemoteAnswer: (sdp) => call('setRemoteAnswer', { answer: { sdp } }),
  addRemoteIceCandidate: (candidate) => call('addRemoteIceCandidate', { candidate }),
  sendMessage: ({ route, headers, body = null }) => call('sendMessage', { route, headers, body }),
  setTimeSyncOffset: (timeSyncOffset) => call('setTimeSyncOffset', { timeSyncOffset }),
  startCameraPreview: ({ downscaleFactor, framesPerSecond }) =>
    // The native shell expects the misspelled name.
    call('startCameraPreview', {
      videoResolutionDonwscaleFactor: downscaleFactor,
      videoFps: framesPerSecond,
    }),
  stopCameraPreview: () => call('stopCameraPreview'),
  close: () => {
    stopFollowing();
    return call('closeConnection');
  },
});

/** Opens a connection through the native shell, or through the browser if there is no shell. */
export async function openPeer(settings: PeerSettings, events: PeerEvents): Promise<Peer> {
  const stopFollowing = followPhone(events);
  try {
    const isPhone = (await call('createConnection', settings)) !== unavailable;
    if (isPhone) return phonePeer(stopFollowing);
  } catch (error) {
    stopFollowing();
    throw error;
  }
  stopFollowing();
  return openBrowserPeer(events);
}
