import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import type { RTCDataChannel, RTCPeerConnection } from 'werift';
import { packPeerLinkMessage, unpackPeerLinkMessage } from '#models/devices/peerLinkMessage.ts';
import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { World } from '../worlds/world.ts';
import { switchboardOf } from './switchboard.ts';

const FAREWELL_MS = 500;

type Content = Partial<Pick<PeerLinkMessage, 'headers' | 'body'>>;

/** The phone with which a trainer is linked. */
interface Phone {
  readonly peerId: string;
  readonly connection: RTCPeerConnection;
  channel?: RTCDataChannel;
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

  #signal(
    type: SignalingMessage['type'],
    targetId: string,
    content: { readonly sdp?: object; readonly candidate?: object },
  ): void {
    const sdp = content.sdp && JSON.stringify(content.sdp);
    const candidate = content.candidate && JSON.stringify(content.candidate);
    const message = { type, senderId: this.id, targetId, sdp, candidate };
    this.#switchboard.send(this.#userId, SignalingMessage.make(message));
  }

  async #take({ type, senderId, sdp = '{}', candidate = '' }: SignalingMessage): Promise<void> {
    if (type === 'connect') {
      this.#signal('offer', senderId, { sdp: { wexalDeviceId: this.deviceId } });
    } else if (type === 'offer') {
      await this.#link(senderId, (JSON.parse(sdp) as { sdp: string }).sdp);
    } else if (type === 'candidate' && this.#phone?.peerId === senderId) {
      // A browser hides its address behind a name that not every network knows: it calls then itself.
      await this.#phone.connection.addIceCandidate(JSON.parse(candidate) as object).catch(() => {});
    }
  }

  async #link(peerId: string, sdp: string): Promise<void> {
    const { RTCPeerConnection } = await import('werift');
    await this.dropLink();
    const connection = new RTCPeerConnection({ iceServers: [] });
    const phone: Phone = { peerId, connection };
    this.#phone = phone;
    connection.onIceCandidate.subscribe((found) => {
      if (found) this.#signal('candidate', peerId, { candidate: found.toJSON() });
    });
    connection.onDataChannel.subscribe((channel) => {
      phone.channel = channel;
      channel.onMessage.subscribe((text) => this.#hear(unpackPeerLinkMessage(String(text))));
    });
    connection.onTrack.subscribe((track) =>
      track.onReceiveRtp.subscribe(() => {
        this.cameraPackets += 1;
      }),
    );
    await connection.setRemoteDescription({ type: 'offer', sdp });
    await connection.setLocalDescription(await connection.createAnswer());
    this.#signal('answer', peerId, { sdp: { sdp: connection.localDescription!.sdp } });
  }

  #hear(message: PeerLinkMessage): void {
    if (message.route === '/connection/heartbeat') {
      const now = String(Date.now());
      const headers = {
        heartbeatClientRequestTimestamp: now,
        heartbeatServerRequestTimestamp: now,
        originTimestamp: now,
        timestamp: now,
      };
      return this.say('/connection/heartbeat/ack', { headers });
    }
    this.heard.push(message);
    this.onMessage(message);
  }
}
