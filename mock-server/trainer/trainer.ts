import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import type { RTCDataChannel, RTCPeerConnection } from 'werift';
import { packPeerLinkMessage, unpackPeerLinkMessage } from '#models/devices/peerLinkMessage.ts';
import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { MockDatabase } from '../data/database.ts';
import { switchboardOf } from './switchboard.ts';

const CLOSE_DELAY_MS = 500;
/** Difference between the clocks of the trainer and the phone, in milliseconds. */
const CLOCK_AHEAD_MS = 90_000;

type Content = Partial<Pick<PeerLinkMessage, 'headers' | 'body'>>;

/** The connected phone. */
interface Phone {
  readonly peerId: string;
  readonly connection: RTCPeerConnection;
  channel?: RTCDataChannel;
}

/** The JSON content of a signaling message. */
interface Description {
  readonly sdp?: string;
  /** "OFFER" if the phone renegotiates the existing connection. */
  readonly type?: string;
}

/**
 * A simulated trainer. It offers itself to each waiting phone of its member, connects to the last
 * one that accepts, responds to heartbeats, and counts the packets of the camera.
 */
export class Trainer {
  readonly id = randomUUID();
  readonly deviceId: string;
  /** Messages from the phone, without heartbeats. */
  readonly heard: PeerLinkMessage[] = [];
  /** Number of video packets that were received from the camera. */
  cameraPackets = 0;
  /** Called for each message from the phone. */
  onMessage: (message: PeerLinkMessage) => void = () => {};
  /** Called when a phone has connected or reconnected. */
  onLink: () => void = () => {};
  readonly #userId: string;
  readonly #switchboard: ReturnType<typeof switchboardOf>;
  readonly #leaveSwitchboard: () => void;
  #phone: Phone | undefined;

  constructor(db: MockDatabase, userId: string, deviceId = `0907-${userId}`) {
    this.deviceId = deviceId;
    this.#userId = userId;
    this.#switchboard = switchboardOf(db);
    const take = (message: SignalingMessage) =>
      void this.#take(message).catch((error: unknown) => console.warn('Simulated trainer:', error));
    this.#leaveSwitchboard = this.#switchboard.addTrainer(this.id, { userId, take });
  }

  get isLinked(): boolean {
    return this.#phone?.channel?.readyState === 'open';
  }

  send(route: string, { headers = {}, body }: Content = {}): void {
    if (this.isLinked) this.#phone!.channel!.send(packPeerLinkMessage({ route, headers, body }));
  }

  /** Closes the connection without a message. A phone that looks for the trainer can reconnect. */
  async dropLink(): Promise<void> {
    const phone = this.#phone;
    this.#phone = undefined;
    if (!phone) return;
    phone.channel?.close();
    await wait(CLOSE_DELAY_MS); // the phone notices a closed channel faster
    await phone.connection.close();
  }

  async turnOff(): Promise<void> {
    this.#leaveSwitchboard();
    await this.dropLink();
  }

  /** Renegotiates the connection, and waits for the phone's response. */
  async renegotiate(): Promise<void> {
    if (!this.isLinked) return;
    const { peerId, connection } = this.#phone!;
    await connection.setLocalDescription(await connection.createOffer());
    this.#offer(peerId, connection.localDescription!.sdp);
    await connection.signalingStateChange.asPromise();
  }

  #signal(type: SignalingMessage['type'], targetId: string, content: object): void {
    const message = { type, senderId: this.id, targetId, sdp: JSON.stringify(content) };
    this.#switchboard.send(this.#userId, SignalingMessage.make(message));
  }

  #offer(targetId: string, sdp: string): void {
    this.#signal('offer', targetId, { wexalDeviceId: this.deviceId, sdp });
  }

  async #take({ type, senderId, sdp = '{}', candidate = '' }: SignalingMessage): Promise<void> {
    if (type === 'connect') return this.#offer(senderId, 'v=0'); // the phone responds with its own offer
    const description = JSON.parse(sdp) as Description;
    if (type === 'offer' && description.type === undefined) await this.#link(senderId);
    if (this.#phone?.peerId !== senderId) return;
    const { connection } = this.#phone;
    if (type === 'candidate') {
      // Browsers hide their IP address behind an mDNS name, which some networks can't resolve. They
      // connect themselves then.
      await connection.addIceCandidate(JSON.parse(candidate) as object).catch(() => {});
      return;
    }
    await connection.setRemoteDescription({ type, sdp: description.sdp! });
    if (type === 'answer') return;
    await connection.setLocalDescription(await connection.createAnswer());
    this.#signal('answer', senderId, { sdp: connection.localDescription!.sdp });
  }

  async #link(peerId: string): Promise<void> {
    const { RTCPeerConnection } = await import('werift');
    await this.dropLink();
    const connection = new RTCPeerConnection({ iceServers: [] });
    const phone: Phone = { peerId, connection };
    this.#phone = phone;
    connection.onIceCandidate.subscribe((found) => {
      if (found) this.#signal('candidate', peerId, found.toJSON());
    });
    connection.onDataChannel.subscribe((channel) => {
      phone.channel = channel;
      channel.stateChanged.subscribe((state) => state === 'open' && this.onLink());
      channel.onMessage.subscribe((text) => this.#hear(unpackPeerLinkMessage(String(text))));
    });
    connection.onTrack.subscribe((track) =>
      track.onReceiveRtp.subscribe(() => {
        this.cameraPackets += 1;
      }),
    );
  }

  #hear(message: PeerLinkMessage): void {
    if (message.route === '/connection/heartbeat') {
      const [theirs, ours] = [String(Date.now()), String(Date.now() + CLOCK_AHEAD_MS)];
      const headers = {
        heartbeatClientRequestTimestamp: theirs,
        heartbeatServerRequestTimestamp: ours,
        originTimestamp: ours,
        timestamp: theirs,
      };
      return this.send('/connection/heartbeat/ack', { headers });
    }
    this.heard.push(message);
    this.onMessage(message);
  }
}
