import { setTimeout as wait } from 'node:timers/promises';
import type { Trainer } from './trainer.ts';

const MOVEMENTS = ['Front Squat', 'Bench Press'];
const REPS = 5;

const bytesOf = (value: object): Uint8Array => new TextEncoder().encode(JSON.stringify(value));

/** Encodes the reps of a set in the format of the trainer's display: a key before each value. */
function hudState(repsCompleted: number): Uint8Array {
  const progressLeft = new Uint8Array(new Float32Array([1 - repsCompleted / REPS]).buffer);
  return Uint8Array.from([0x08, repsCompleted, 0x10, REPS, 0x35, ...progressLeft, 0x40, 1]);
}

export type WorkoutEnd = 'stop' | 'cancel' | 'disconnect';

/**
 * Runs a workout of two short sets, and sends all messages that a trainer can send. `pace` is a
 * factor for the delays; 0 removes them.
 */
export async function runWorkout(trainer: Trainer, end: WorkoutEnd, pace: number): Promise<void> {
  // Don't keep the process alive until the workout ends.
  const pause = (seconds: number) => wait(seconds * pace * 1_000, undefined, { ref: false });
  const askForPicture = () =>
    trainer.send('/wexal-vision/camera/start', {
      headers: {
        'video-stream-resolution-downscale-factor': '2.0',
        'video-stream-fps': '15',
        'track-angle-position': 'true',
      },
    });
  askForPicture();
  trainer.onLink = askForPicture; // a reconnected phone doesn't restart its camera
  await pause(5);
  await trainer.renegotiate();
  trainer.send('/workout/start', { body: bytesOf({ workoutName: 'Lumero Trial' }) });
  for (const [index, movementId] of MOVEMENTS.entries()) {
    const set = { movementId, setId: `set-${index}`, workoutActivityId: 'lumero-trial' };
    trainer.send('/workout/set/begin', {
      headers: { poseEstimationEncoding: 'json' },
      body: bytesOf({ ...set, skipVideoRecording: false }),
    });
    trainer.send('/workout/recording/start');
    for (let reps = 0; reps <= REPS; reps += 1) {
      trainer.send('/workout/hud-state', { body: hudState(reps) });
      await pause(2);
      if (reps === 1) trainer.send('/workout/recording/pause');
      if (reps === 2) trainer.send('/workout/recording/resume');
    }
    trainer.send('/workout/recording/stop');
    trainer.send('/workout/set/end', { body: bytesOf({ ...set, repetitions: REPS }) });
    await pause(10); // rest between the sets
  }
  trainer.onLink = () => {};
  trainer.send('/wexal-vision/camera/stop');
  trainer.send(end === 'disconnect' ? '/wexal-vision/disconnect' : `/workout/${end}`);
}
