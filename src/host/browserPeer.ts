import { packPeerLinkMessage, unpackPeerLinkMessage } from '#models/devices/peerLinkMessage.ts';
import type { Camera } from './camera.ts';
import { openCamera } from './camera.ts';
import type { Peer, PeerEvents, StreamQuality } from './peer.ts';

/** Both devices are in the same network, so they need no servers to find each other. */
const configuration: RTCConfiguration = { iceServers: [] };

export function openBrowserPeer(events: PeerEvents): Peer {
  const connection = new RTCPeerConnection(configuration);
  const channel = connection.createDataChannel('messages');
  // Add the video track now, so that the camera can start and stop without a renegotiation.
  const { sender } = connection.addTransceiver('video', { direction: 'sendonly' });
  let isOpen = true;
  let camera: Camera | undefined;

  const whileOpen =
    <Event>(listener: (event: Event) => void) =>
    (event: Event): void => {
      if (isOpen) listener(event);
    };
  channel.onopen = whileOpen(() => events.onState('connected'));
  channel.onclose = whileOpen(() => events.onState('disconnected'));
  channel.onmessage = whileOpen<MessageEvent<string>>(({ data }) =>
    events.onMessage(unpackPeerLinkMessage(data)),
  );
  connection.onconnectionstatechange = whileOpen(() => {
    const { connectionState: state } = connection;
    if (state === 'failed') events.onState('connectionFailure');
    else if (state === 'disconnected') events.onState(state); // no data has arrived for some seconds
  });
  connection.onicecandidate = whileOpen<RTCPeerConnectionIceEvent>(
    ({ candidate: iceCandidate }) => {
      if (!iceCandidate?.candidate) return; // no more candidates
      const { candidate, sdpMid, sdpMLineIndex } = iceCandidate;
      events.onCandidate({ candidate, sdpMid: sdpMid ?? '', sdpMLineIndex: sdpMLineIndex ?? 0 });
    },
  );

  async function stopCameraPreview(): Promise<void> {
    camera?.close();
    camera = undefined;
    if (isOpen) await sender.replaceTrack(null);
  }

  async function startCameraPreview(quality: StreamQuality): Promise<void> {
    const opened = await openCamera();
    if (!isOpen) return opened.close();
    camera?.close();
    camera = opened;
    await sender.replaceTrack(opened.stream.getVideoTracks()[0]!);
    const parameters = sender.getParameters();
    for (const encoding of parameters.encodings) {
      encoding.scaleResolutionDownBy = Math.max(1, quality.downscaleFactor);
      encoding.maxFramerate = quality.framesPerSecond;
    }
    await sender.setParameters(parameters);
  }

  return {
    startCameraPreview,
    stopCameraPreview,
    createOffer: async () => {
      await connection.setLocalDescription();
      return connection.localDescription!.sdp;
    },
    createAnswer: async ({ sdp }) => {
      await connection.setRemoteDescription({ type: 'offer', sdp });
      await connection.setLocalDescription();
      return connection.localDescription!.sdp;
    },
    setRemoteAnswer: (sdp) => connection.setRemoteDescription({ type: 'answer', sdp }),
    addRemoteIceCandidate: (candidate) => connection.addIceCandidate(candidate),
    sendMessage: async (message) => channel.send(packPeerLinkMessage(message)),
    setTimeSyncOffset: async () => {}, // browsers send no timestamps
    close: async () => {
      isOpen = false;
      await stopCameraPreview();
      connection.close();
    },
  };
}
