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
    /** Turns a trainer on, until the returned function is called. It takes every offer. */
    turnOn(userId: string, deviceId: string): () => void {
      const switchboard = switchboardOf(cloud.world);
      const senderId = `peer-of-${deviceId}`;
      return switchboard.addTrainer(senderId, {
        userId,
        take({ type, senderId: targetId }) {
          const reply = (message: Partial<SignalingMessage> & Pick<SignalingMessage, 'type'>) =>
            switchboard.send(userId, SignalingMessage.make({ senderId, targetId, ...message }));
          const offerWay = (candidate: string, from = senderId) => {
            const way = { candidate, sdpMid: '0', sdpMLineIndex: 0 };
            reply({ type: 'candidate', senderId: from, candidate: JSON.stringify(way) });
          };
          if (type === 'connect')
            reply({ type: 'offer', sdp: JSON.stringify({ wexalDeviceId: deviceId }) });
          if (type !== 'offer') return;
          offerWay('early');
          offerWay('false', 'somebody-else');
          reply({ type: 'answer', sdp: JSON.stringify({ sdp: 'answer' }) });
          offerWay('late');
        },
      });
    },
  };
}
