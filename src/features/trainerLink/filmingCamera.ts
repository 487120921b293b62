import type {
  BeginSetInfo,
  P2PHudStateMessage,
  StartWorkoutInfo,
} from '#models/devices/trainerLink.ts';

/**
 * The commands with which the trainer controls the camera page. `handleTrainerCommands` runs them
 * one after the other. It logs errors and continues with the next command.
 */
export interface FilmingCamera {
  /** Starts the preview for `connected`. Shows that the app is reconnecting for `connecting`. */
  linkChanged(status: 'connecting' | 'connected'): Promise<void>;

  /**
   * Starts the preview for the next workout, unless it is running. Doesn't start the stream to the
   * trainer.
   */
  prepare(): Promise<void>;
  /** If true, a correct position also depends on the member's angle to the camera. */
  trackAngle(isTracked: boolean): void;

  startWorkout(workout: StartWorkoutInfo): Promise<void>;
  /** Shows "Great workout!" in place of the preview. The link to the trainer stays open. */
  stopWorkout(): Promise<void>;

  /** Called at the start and the end of each set, even if it isn't filmed. */
  showSet(isRunning: boolean): void;
  /** Films a set. Deletes a time lapse that hasn't been saved. */
  beginSet(set: BeginSetInfo, poseEstimationEncoding: string | undefined): Promise<void>;
  /** Passes the trainer's data of the set to the native camera unchanged. */
  endSet(endSetInfoJson: string | undefined): Promise<void>;
  showHudState(state: P2PHudStateMessage): void;

  startRecording(): Promise<void>;
  pauseRecording(): Promise<void>;
  resumeRecording(): Promise<void>;
  stopRecording(): Promise<void>;

  /**
   * Closes the page and stops filming. `ended` means that the trainer has ended the session. `lost`
   * means that the link has failed. Then `computerVision` opens with `showConnectionError`.
   */
  leave(why: 'ended' | 'lost'): void;
}
