import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { LocalCloud } from '../localCloud.ts';
import { eventChannel } from '../phone/eventSource.ts';
import { playPhone } from '../phone/playPhone.ts';
import { switchboardOf } from './switchboard.ts';

const CLIENT = 'com.wexal.mobile/web_rtc_client';

type SocketListener = ((event: { readonly data: string }) => void) | undefined;

/** A socket to a cloud in the same process. */
const socketTo = ({ world }: LocalCloud) =>
  class {
    onmessage: SocketListener;
    readonly close = switchboardOf(world).plugIn((data) =>
      queueMicrotask(() => this.onmessage?.({ data })),
    );
  };

/**
 * For tests without a browser: a phone and a trainer that link without a network. `globals` are for
 * `vi.stubGlobal`, and what the phone is told to do is in `calls`.
 */
export function playLink(cloud: LocalCloud) {
  const calls: (readonly [method: string, args: object])[] = [];
  const events = {
    messages: eventChannel(`${CLIENT}_messages`),
    ice_candidates: eventChannel(`${CLIENT}_ice_candidates`),
    connection_state: eventChannel(`${CLIENT}_connection_state`),
    renegotiations: eventChannel(`${CLIENT}_renegotiations`),
  };
  /** Something that the phone reports of its connection. */
  const report = (name: keyof typeof events, event: unknown): void => events[name].say(event);
  const results: Record<string, () => unknown> = {
    createOffer: () => 'offer',
    createAnswer: () => 'answer',
    setRemoteAnswer: () => report('connection_state', 'connected'),
  };
  const call = (method: string) => (args: object) => {
    calls.push([method, args]);
    return results[method]?.() ?? null;
  };
  const methods = new Proxy({}, { get: (_none, method: string) => call(method) });

  return {
    calls,
    report,
    /** What the phone answers to a call; it may throw. */
    results,
    globals: {
      WebSocket: socketTo(cloud),
      wexalHost: playPhone([{ name: CLIENT, methods }, ...Object.values(events)]),
    },
    /** Turns a trainer on, which takes every offer. */
    turnOn(userId: string, deviceId: string) {
      const switchboard = switchboardOf(cloud.world);
      const senderId = `peer-of-${deviceId}`;
      let phoneId = '';
      const say = (type: SignalingMessage['type'], content: object, from = senderId) => {
        const message = { type, senderId: from, targetId: phoneId, sdp: JSON.stringify(content) };
        switchboard.send(userId, SignalingMessage.make(message));
      };
      const offer = (sdp: string) => say('offer', { wexalDeviceId: deviceId, sdp });
      const offerWay = (candidate: string, from?: string) =>
        say('candidate', { candidate, sdpMid: '0', sdpMLineIndex: 0 }, from);
      switchboard.addTrainer(senderId, {
        userId,
        take(message) {
          phoneId = message.senderId;
          if (message.type === 'connect') offer('v=0');
          if (message.type !== 'offer') return;
          offerWay('early');
          offerWay('false', 'somebody-else');
          say('answer', { sdp: `answer to ${message.sdp}` });
          offerWay('late');
        },
      });
      /** Wants to agree anew on the link that there is. */
      return { renegotiate: () => offer('renewed') };
    },
  };
}
