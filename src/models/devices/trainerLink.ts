/*
 * Declares what phone and trainer exchange: the records for signaling and WebRTC setup, workout
 * commands and camera state, and the envelope that carries a message over the peer link. The
 * records are codecs that check JSON when reading, with types derived from the same field objects.
 * The two interfaces at the end have no codec here, so they are checked only at compile time.
 */
import { bool, integer, real, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const SignalingMessageType = wireEnum('SignalingMessageType', {
  connect: 'connect',
  offer: 'offer',
  answer: 'answer',
  candidate: 'candidate',
});
export type SignalingMessageType = MemberOf<typeof SignalingMessageType>;

/**
 * Without `setId` or `skipVideoRecording` the info is still valid, so a receiver must handle their
 * absence. Both other ids are required.
 */
const beginSetInfoFields = {
  movementId: text,
  setId: optional(text),
  workoutActivityId: text,
  skipVideoRecording: optional(bool),
};
export interface BeginSetInfo extends Shape<typeof beginSetInfoFields> {}
export const BeginSetInfo = record<BeginSetInfo>('BeginSetInfo', beginSetInfoFields);

const saveWorkoutTimeLapseRequestFields = {
  workoutName: text,
  filePath: text,
};
export interface SaveWorkoutTimeLapseRequest extends Shape<
  typeof saveWorkoutTimeLapseRequestFields
> {}
export const SaveWorkoutTimeLapseRequest = record<SaveWorkoutTimeLapseRequest>(
  'SaveWorkoutTimeLapseRequest',
  saveWorkoutTimeLapseRequestFields,
);

const startWorkoutInfoFields = {
  workoutName: text,
};
export interface StartWorkoutInfo extends Shape<typeof startWorkoutInfoFields> {}
export const StartWorkoutInfo = record<StartWorkoutInfo>(
  'StartWorkoutInfo',
  startWorkoutInfoFields,
);

/**
 * The size and rotation must be whole numbers, and a rotation of 90.5 fails to read. The edges of
 * the pose rectangle and the angle may have fractions.
 */
const cameraPreviewInfoFields = {
  width: integer,
  height: integer,
  rotation: integer,
  isFlipped: bool,
  poseRectLeft: real,
  poseRectTop: real,
  poseRectRight: real,
  poseRectBottom: real,
  horizontalAngle: real,
};
export interface CameraPreviewInfo extends Shape<typeof cameraPreviewInfoFields> {}
export const CameraPreviewInfo = record<CameraPreviewInfo>(
  'CameraPreviewInfo',
  cameraPreviewInfoFields,
);

const discoveredWexalFields = {
  remotePeerId: text,
  deviceId: text,
};
export interface DiscoveredWexal extends Shape<typeof discoveredWexalFields> {}
export const DiscoveredWexal = record<DiscoveredWexal>('DiscoveredWexal', discoveredWexalFields);

/**
 * Nothing here ties `sdp` or `candidate` to `type`: an offer without `sdp` fits the declaration. A
 * receiver has to check that the field it needs is present. `candidate` is a string here, not an
 * `IceCandidate` record.
 */
const signalingMessageFields = {
  type: SignalingMessageType,
  senderId: text,
  targetId: text,
  sdp: optional(text),
  candidate: optional(text),
};
export interface SignalingMessage extends Shape<typeof signalingMessageFields> {}
export const SignalingMessage = record<SignalingMessage>(
  'SignalingMessage',
  signalingMessageFields,
);

/**
 * `sdpMid` and `sdpMLineIndex` both say which media section of the session description the
 * candidate belongs to, by its id and by its index from 0. WebRTC allows either to be null, but
 * here both are required.
 */
const iceCandidateFields = {
  candidate: text,
  sdpMid: text,
  sdpMLineIndex: integer,
};
export interface IceCandidate extends Shape<typeof iceCandidateFields> {}
/** A network address at which a WebRTC peer may be reachable. */
export const IceCandidate = record<IceCandidate>('IceCandidate', iceCandidateFields);

const webRtcOfferFields = {
  deviceId: text,
  senderId: text,
  sdp: text,
};
export interface WebRtcOffer extends Shape<typeof webRtcOfferFields> {}
export const WebRtcOffer = record<WebRtcOffer>('WebRtcOffer', webRtcOfferFields);

/**
 * `positionHint` isn't optional, so a state without a hint must still carry a string.
 */
const peerCameraStateFields = {
  showCameraSetupError: bool,
  isCameraAngleAcceptable: bool,
  isPersonInFrame: bool,
  isPositionIncorrect: bool,
  positionHint: text,
};
export interface PeerCameraState extends Shape<typeof peerCameraStateFields> {}
export const PeerCameraState = record<PeerCameraState>('PeerCameraState', peerCameraStateFields);

/** The values that the trainer's display shows during a set. */
export interface P2PHudStateMessage {
  readonly repsCompleted: number;
  readonly timelineRepGoal: number;
  readonly isTwoSided: boolean;
  readonly isFirstSide: boolean;
  readonly secondsLeft: number;
  /** Remaining part of the set, from 1 down to 0. */
  readonly progressLeft: number;
  readonly circularCountdown: boolean;
  readonly countReps: boolean;
}

/** A message between phone and trainer. */
export interface PeerLinkMessage {
  readonly route: string;
  /**
   * `readPeerLinkMessage` converts the values to strings, so a header sent as the number 5 arrives
   * as `'5'`. Missing headers become an empty object.
   */
  readonly headers: Readonly<Record<string, string>>;
  /**
   * Undefined means that there is no body, and `readPeerLinkMessage` turns null into it. In a
   * packed message the bytes 1, 2, 3 become `AQID`.
   */
  readonly body?: Uint8Array | undefined;
}
