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

const subscribeToMessages = eventsOf(`${CHANNEL}_messages`, readPeerLinkMessage);
const subscribeToCandidates = eventsOf(`${CHANNEL}_ice_candidates`, (event) =>
  IceCandidate.read(event),
);
const subscribeToState = eventsOf(`${CHANNEL}_connection_state`, readState);
const subscribeToRenegotiations = eventsOf(`${CHANNEL}_renegotiations`, (event) =>
  readSdp((event as { readonly sdp?: unknown }).sdp),
);

function subscribeToPhone(events: PeerEvents): () => void {
  const unsubscribers = [
    subscribeToMessages(events.onMessage),
    subscribeToCandidates(events.onCandidate),
    subscribeToState(events.onState),
    subscribeToRenegotiations(events.onRenegotiation),
  ];
  return () => unsubscribers.forEach((unsubscribe) => unsubscribe());
}

const phonePeer = (unsubscribe: () => void): Peer => ({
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
    unsubscribe();
    return call('closeConnection');
  },
});

/** Opens a connection through the native shell, or through the browser if there is no shell. */
export async function openPeer(settings: PeerSettings, events: PeerEvents): Promise<Peer> {
  const unsubscribe = subscribeToPhone(events);
  try {
    const isPhone = (await call('createConnection', settings)) !== unavailable;
    if (isPhone) return phonePeer(unsubscribe);
  } catch (error) {
    unsubscribe();
    throw error;
  }
  unsubscribe();
  return openBrowserPeer(events);
}
