/*
 * Maps the route of a trainer message to what the camera does in response. JSON bodies are decoded
 * strictly and read with a codec, the stream settings come from headers, and the display state is
 * read from raw bytes. The asynchronous handlers return or await their work, so a caller that
 * awaits each result runs them one after another. The video stream is started and stopped through
 * the link, not through the camera object.
 */
import type { StreamQuality } from '#host/peer.ts';
import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { BeginSetInfo, StartWorkoutInfo } from '#models/devices/trainerLink.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { parseJson } from '#models/kernel/json.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { FilmingCamera } from './filmingCamera.ts';
import { readHudState } from './parts/hudState.ts';
import { startCameraStream, stopCameraStream } from './trainerLink.ts';

const log = namedLogger('ComputerVisionScreen');

/** Returns an error handler that logs the error, unless the phone has canceled the task itself. */
const logFailure = (message: string) => (error: unknown) => {
  if ((error as { readonly code?: unknown }).code !== 'cancellationException')
    log.error(message, error);
};

/**
 * Malformed UTF-8 throws here instead of turning into replacement characters.
 */
const textIn = (body: Uint8Array): string => new TextDecoder('utf-8', { fatal: true }).decode(body);

/** Parses the body of a message. Returns undefined if it is invalid. */
function read<T>(kind: Codec<T>, { body }: PeerLinkMessage): T | undefined {
  try {
    // A missing body skips the parsing, while an empty byte array is truthy and still gets parsed.
    return body && kind.read(parseJson(textIn(body)));
  } catch {
    return undefined;
  }
}

function qualityIn({ headers }: PeerLinkMessage): StreamQuality {
  const downscaleFactor = Number(headers['video-stream-resolution-downscale-factor'] ?? NaN);
  const framesPerSecond = Number(headers['video-stream-fps'] ?? NaN);
  // The factor may be a fraction, but the frame rate must be whole: "2.5" and "15" pass, while a
  // missing header or a text such as "many" becomes NaN and throws.
  if (Number.isFinite(downscaleFactor) && Number.isInteger(framesPerSecond))
    return { downscaleFactor, framesPerSecond };
  throw new Error('The message has no valid stream quality');
}

type Command = (camera: FilmingCamera, message: PeerLinkMessage) => unknown;

/** The camera's reaction to each message of the trainer, by route. Other messages are ignored. */
export const trainerCommands: ReadonlyMap<string, Command> = new Map<string, Command>([
  [
    '/wexal-vision/camera/start',
    async (camera, message) => {
      // Reading the quality first means that bad headers throw before the camera is prepared.
      const quality = qualityIn(message);
      await camera.prepare();
      await startCameraStream(quality);
      // Only the exact text "true" turns this on; "TRUE" or a missing header passes false.
      camera.trackAngle(message.headers['track-angle-position'] === 'true');
    },
  ],
  [
    '/wexal-vision/camera/stop',
    async (camera) => {
      await stopCameraStream();
      camera.trackAngle(false);
    },
  ],
  [
    '/workout/start',
    async (camera, message) => {
      const workout = read(StartWorkoutInfo, message);
      // An invalid body starts nothing, and a failed start is logged here instead of rejecting the
      // handler.
      await (workout && camera.startWorkout(workout).catch(logFailure('Failed to start workout')));
    },
  ],
  ['/workout/stop', (camera) => camera.stopWorkout()],
  [
    '/workout/set/begin',
    async (camera, message) => {
      // Runs before the body is read, so the set is shown even if its details turn out to be
      // invalid.
      camera.showSet(true);
      const set = read(BeginSetInfo, message);
      if (!set) return log.error('Failed to deserialize begin set info');
      const { poseEstimationEncoding } = message.headers;
      await camera.beginSet(set, poseEstimationEncoding).catch(logFailure('Failed to start set'));
    },
  ],
  [
    '/workout/set/end',
    async (camera, { body }) => {
      camera.showSet(false);
      // The body is passed on as plain text, without JSON parsing.
      await camera.endSet(body && textIn(body));
    },
  ],
  ['/workout/recording/start', (camera) => camera.startRecording()],
  ['/workout/recording/pause', (camera) => camera.pauseRecording()],
  ['/workout/recording/resume', (camera) => camera.resumeRecording()],
  ['/workout/recording/stop', (camera) => camera.stopRecording()],
  [
    '/workout/hud-state',
    (camera, { body }) => {
      if (!body) return;
      const state = readHudState(body);
      camera.showHudState(state);
      const fields = Object.entries(state).map(([name, value]) => `${name}: ${value}`);
      log.debug(`HUD state message: ${fields.join(' ')}`);
    },
  ],
  ['/workout/cancel', (camera) => camera.leave('ended')],
  ['/wexal-vision/disconnect', (camera) => camera.leave('ended')],
]);
