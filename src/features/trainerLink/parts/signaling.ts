/*
 * Exchanges signaling messages with the trainers of a member. Messages come in through a web
 * socket, but go out as HTTP requests. `openSignaling` first requests a token, opens the socket
 * with it and waits for the connection id, without which the phone can't announce itself. After
 * that, `take` filters the frames and passes the messages to the listeners. Nothing is stored for
 * later, so callers must call `listen` before `announceWaiting`, or they can miss offers.
 */
import { endpoints } from '#api/endpoints.ts';
import { signalingUrl } from '#api/hosts.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { assertSuccess, isSuccess } from '#api/request/response.ts';
import type { SignalingFrame } from '#models/devices/signalingFrames.ts';
import { pairSignalingFrames } from '#models/devices/signalingFrames.ts';
import type { SignalingMessageType } from '#models/devices/trainerLink.ts';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import { parseJson, textAt } from '#models/kernel/json.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { currentSession } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';

const log = namedLogger('SignalingServer');
const TIMEOUT_MS = 20_000;

/** A connection to the signaling service, through which the devices of a member find each other. */
export interface Signaling {
  /**
   * A new random id for each connection, used as the sender of outgoing messages and to recognize
   * incoming ones.
   */
  readonly localPeerId: string;
  /** Requests offers from all trainers of the member. */
  readonly announceWaiting: () => Promise<void>;
  /**
   * Resolves with whether the service accepted the message, which doesn't mean that the trainer
   * has received it.
   */
  readonly send: (
    type: SignalingMessageType,
    targetId: string,
    content: { readonly sdp?: string; readonly candidate?: string },
  ) => Promise<boolean>;
  /** Calls the listener for each message to this phone, until the returned function is called. */
  readonly listen: (listener: (message: SignalingMessage) => void) => () => void;
  readonly close: () => void;
}

/** Opens a web socket. `connectionId` resolves when the service has sent the id. */
function openSocket(token: string, take: (frame: SignalingFrame) => void) {
  const socket = new WebSocket(signalingUrl(token));
  const connectionId = new Promise<string>((resolve, reject) => {
    // Used for both a closed socket and the timeout. Once the id has arrived, a later call has no
    // effect, because a promise settles once; so the timer needn't be cleared.
    const fail = () => reject(new Error('The signaling server does not respond'));
    const receive = pairSignalingFrames((frame) => {
      // The route starts with a slash, so the first part is empty: `/connection/abc` gives `''`,
      // `connection` and `abc`.
      const [, kind, id] = frame.route.split('/');
      if (kind === 'connection' && id !== undefined) resolve(id); // has no effect after the first time
      take(frame);
    });
    socket.onmessage = ({ data }: MessageEvent<string>) => receive(data);
    socket.onclose = fail;
    setTimeout(fail, TIMEOUT_MS);
  });
  return { socket, connectionId };
}

/** Connects to the signaling service. Throws if it can't be reached. */
export async function openSignaling(userId: string): Promise<Signaling> {
  const session = currentSession();
  const localPeerId = randomUuid();
  // The route of frames meant for this peer. `take` ignores the others, including the one that
  // brings the connection id.
  const inbox = `/signaler/users/${userId}/lumero-peers/${localPeerId}/send`;
  const listeners = new Set<(message: SignalingMessage) => void>();

  function take({ route, body }: SignalingFrame): void {
    if (route !== inbox || body === undefined) return;
    let message: SignalingMessage;
    // A message that can't be read is logged and dropped, so the next ones still get through.
    try {
      message = SignalingMessage.read(parseJson(body));
    } catch (error) {
      return log.warn('Unreadable signaling message', error);
    }
    // A `connect` message is passed on whatever its target. Other types must name this phone's id.
    if (message.type === 'connect' || message.targetId === localPeerId)
      for (const listener of listeners) listener(message);
  }

  const response = assertSuccess(await apiPost(endpoints.webSocketToken));
  const { socket, connectionId } = openSocket(textAt(response.body, 'accessToken') ?? '', take);
  // On failure the caller gets no `Signaling` to close, so the socket is closed here before the
  // error is passed on.
  const id = await connectionId.catch((error: unknown) => {
    socket.close();
    throw error;
  });

  return {
    localPeerId,
    async announceWaiting() {
      log.debug(`Signaling server local peer (id: ${localPeerId}) is waiting to connect`);
      // Links the id of the socket to the id of this peer.
      const query = { role: 'mobile', connectionId: id, peerId: localPeerId };
      const response = await apiPost(endpoints.signalerConnect, { params: { userId }, query });
      if (!isSuccess(response))
        throw new Error(
          `Failed to signal server local peer (id: ${id}) waiting to connect, http: ${response.statusCode}`,
        );
    },
    async send(type, targetId, content) {
      const params = { userId, peerId: targetId };
      // `content` is spread last and replaces these nulls. An offer is thus sent with its `sdp`
      // and with `candidate: null`.
      const nothing = { sdp: null, candidate: null };
      const body = { type, senderId: localPeerId, targetId, ...nothing, ...content };
      return isSuccess(await apiPost(endpoints.signalerSend, { params, body }));
    },
    listen(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    close() {
      // Cleared first, so a frame that still arrives while the socket is closing reaches no
      // listener.
      listeners.clear();
      socket.close();
      // After log-out, requests for this member are no longer allowed.
      if (!session.aborted)
        void apiPost(endpoints.signalerDisconnect, { params: { userId, peerId: localPeerId } });
    },
  };
}
