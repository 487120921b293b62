import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { MockServer } from '../mockServer.ts';
import { eventChannel } from '../phone/eventSource.ts';
import { createMockHost } from '../phone/mockHost.ts';
import { switchboardOf } from './switchboard.ts';

const CLIENT = 'com.wexal.mobile/web_rtc_client';

type SocketListener = ((event: { readonly data: string }) => void) | undefined;

/** Creates a fake `WebSocket` class that connects to a mock server in the same process. */
const socketTo = ({ db }: MockServer) =>
  class {
    onmessage: SocketListener;
    readonly close = switchboardOf(db).plugIn((data) =>
      queueMicrotask(() => this.onmessage?.({ data })),
    );
  };

/**
 * Connects a phone and a trainer without a network, for unit tests. Pass `globals` to
 * `vi.stubGlobal`. `calls` contains the calls to the phone.
 */
export function playLink(server: MockServer) {
  const calls: (readonly [method: string, args: object])[] = [];
  const events = {
    messages: eventChannel(`${CLIENT}_messages`),
    ice_candidates: eventChannel(`${CLIENT}_ice_candidates`),
    connection_state: eventChannel(`${CLIENT}_connection_state`),
    renegotiations: eventChannel(`${CLIENT}_renegotiations`),
  };
  /** Simulates an event of the phone's connection. */
  const report = (name: keyof typeof events, event: unknown): void => events[name].emit(event);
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
    /** The results of calls to the phone. The functions can throw. */
    results,
    globals: {
      WebSocket: socketTo(server),
      wexalHost: createMockHost([{ name: CLIENT, methods }, ...Object.values(events)]),
    },
    /** Turns on a trainer that accepts each offer. */
    turnOn(userId: string, deviceId: string) {
      const switchboard = switchboardOf(server.db);
      const senderId = `peer-of-${deviceId}`;
      let phoneId = '';
      const send = (type: SignalingMessage['type'], content: object, from = senderId) => {
        const message = { type, senderId: from, targetId: phoneId, sdp: JSON.stringify(content) };
        switchboard.send(userId, SignalingMessage.make(message));
      };
      const offer = (sdp: string) => send('offer', { wexalDeviceId: deviceId, sdp });
      const offerWay = (candidate: string, from?: string) =>
        send('candidate', { candidate, sdpMid: '0', sdpMLineIndex: 0 }, from);
      switchboard.addTrainer(senderId, {
        userId,
        take(message) {
          phoneId = message.senderId;
          if (message.type === 'connect') offer('v=0');
          if (message.type !== 'offer') return;
          offerWay('early');
          offerWay('false', 'somebody-else');
          send('answer', { sdp: `answer to ${message.sdp}` });
          offerWay('late');
        },
      });
      /** Starts a renegotiation of the existing connection. */
      return { renegotiate: () => offer('renewed') };
    },
  };
}
