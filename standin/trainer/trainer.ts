import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import type { RTCDataChannel, RTCPeerConnection } from 'werift';
import { packPeerLinkMessage, unpackPeerLinkMessage } from '#models/devices/peerLinkMessage.ts';
import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { World } from '../worlds/world.ts';
import { switchboardOf } from './switchboard.ts';

const FAREWELL_MS = 500;
/** So far the trainer's clock is ahead of the phone's. */
const CLOCK_AHEAD_MS = 90_000;

type Content = Partial<Pick<PeerLinkMessage, 'headers' | 'body'>>;

/** The phone with which a trainer is linked. */
interface Phone {
  readonly peerId: string;
  readonly connection: RTCPeerConnection;
  channel?: RTCDataChannel;
}

/** What a signaling message holds as JSON, whichever its type. */
interface Description {
  readonly sdp?: string;
  /** "OFFER" if the phone wants to agree anew on the link that there is. */
  readonly type?: string;
}

/**
 * A trainer that is on. It offers itself to every phone of its member that looks for one, links with
 * the last that wants to, answers its heartbeats, and counts what comes of its camera.
 */
export class Trainer {
  readonly id = randomUUID();
  readonly deviceId: string;
  /** What the phone has said, without its heartbeats. */
  readonly heard: PeerLinkMessage[] = [];
  /** Packets of the camera's picture that have come in. */
  cameraPackets = 0;
  /** Is told what the phone says. */
  onMessage: (message: PeerLinkMessage) => void = () => {};
  /** Is told of each phone that has linked, also of one that comes back. */
  onLink: () => void = () => {};
  readonly #userId: string;
  readonly #switchboard: ReturnType<typeof switchboardOf>;
  readonly #leaveSwitchboard: () => void;
  #phone: Phone | undefined;

  constructor(world: World, userId: string, deviceId = `0907-${userId}`) {
    this.deviceId = deviceId;
    this.#userId = userId;
    this.#switchboard = switchboardOf(world);
    const take = (message: SignalingMessage) =>
      void this.#take(message).catch((error: unknown) => console.warn('The trainer:', error));
    this.#leaveSwitchboard = this.#switchboard.addTrainer(this.id, { userId, take });
  }

  get isLinked(): boolean {
    return this.#phone?.channel?.readyState === 'open';
  }

  say(route: string, { headers = {}, body }: Content = {}): void {
    if (this.isLinked) this.#phone!.channel!.send(packPeerLinkMessage({ route, headers, body }));
  }

  /** Ends the link without a word. A phone that looks for the trainer finds it again. */
  async dropLink(): Promise<void> {
    const phone = this.#phone;
    this.#phone = undefined;
    if (!phone) return;
    phone.channel?.close();
    await wait(FAREWELL_MS); // or the phone would take much longer to notice
    await phone.connection.close();
  }

  async turnOff(): Promise<void> {
    this.#leaveSwitchboard();
    await this.dropLink();
  }

  /** Agrees anew with the phone on what both send, and waits until it has answered. */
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
    if (type === 'connect') return this.#offer(senderId, 'v=0'); // the phone makes the link, by an offer of its own
    const description = JSON.parse(sdp) as Description;
    if (type === 'offer' && description.type === undefined) await this.#link(senderId);
    if (this.#phone?.peerId !== senderId) return;
    const { connection } = this.#phone;
    if (type === 'candidate') {
      // A browser hides its address behind a name that not every network knows: it calls then itself.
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
      return this.say('/connection/heartbeat/ack', { headers });
    }
    this.heard.push(message);
    this.onMessage(message);
  }
}
