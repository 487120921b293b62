/*
 * Tests the link from sign-in to video against a simulated trainer, which POST requests switch on,
 * interrupt and switch off. A GET request returns what the trainer has received so far, and a
 * recording camera shows which commands came back. Both sides work asynchronously, so most
 * expectations are polled.
 */
import { expect, onTestFinished, test } from 'vitest';
import { signInWithPassword } from '#features/account/signIn.ts';
import type { FilmingCamera } from './filmingCamera.ts';
import { findTrainer } from './findTrainer.ts';
import { handleTrainerCommands } from './handleTrainerCommands.ts';
import { trainerLink } from './linkState.ts';
import { closePeerLink, connectToTrainer, sendToTrainer } from './trainerLink.ts';

const TRAINER = '/cloud/outside/trainer/active-member';
const tellTrainer = (call: string) => fetch(`${TRAINER}/${call}`, { method: 'POST' });

interface Seen {
  readonly isLinked: boolean;
  readonly cameraPackets: number;
  readonly heard: readonly string[];
}
const askTrainer = async () => (await (await fetch(TRAINER)).json()) as Seen;

/** Creates a camera that records the calls of its methods. */
function createCamera() {
  const calls: string[] = [];
  // Reading any property gives a recording function, even "then". Awaiting the camera itself would
  // therefore call that function and never finish, which is why it is returned inside an object.
  const camera = new Proxy({} as FilmingCamera, {
    get:
      (_camera, name: string) =>
      async (...given: readonly unknown[]) =>
        void calls.push([name, ...given.map((one) => JSON.stringify(one))].join(' ')),
  });
  return { calls, camera };
}

/** Starts the member's simulated trainer, and connects to it until the test ends. */
async function link(pace = 1): Promise<void> {
  await tellTrainer(`on?pace=${pace}`);
  // Registered before the sign-in, so the trainer is switched off even if a later step of this
  // function fails.
  onTestFinished(async () => {
    closePeerLink();
    await tellTrainer('off');
  });
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  const trainer = await findTrainer(new AbortController().signal);
  expect(trainer?.deviceId).toBe('0907-active-member');
  expect(await connectToTrainer(trainer!)).toBe(true);
}

test('the trainer controls the camera during a workout, and receives its video', async () => {
  await link(0.05);
  const { calls, camera } = createCamera();
  onTestFinished(handleTrainerCommands(camera));
  await sendToTrainer('/wexal-vision/camera/state', { body: '{}' });
  await expect.poll(async () => (await askTrainer()).cameraPackets).toBeGreaterThan(0);
  await expect.poll(() => calls).toContain('stopWorkout');
  const names = calls.map((call) => call.split(' ')[0]);
  const recording = ['startRecording', 'pauseRecording', 'resumeRecording', 'stopRecording'];
  const set = ['showSet', 'beginSet', ...recording, 'showSet', 'endSet'];
  // Display states are left out of the comparison because only the latest of those waiting is
  // kept, so their number depends on timing. The first showSet of each set comes from its
  // beginning, the second from its end.
  expect(names.filter((name) => name !== 'showHudState')).toEqual([
    'linkChanged',
    'prepare',
    'trackAngle',
    'startWorkout',
    ...set,
    ...set,
    'trackAngle',
    'stopWorkout',
  ]);
});

test('a broken connection to the trainer is restored, and the trainer receives video again', async () => {
  await link();
  const { calls, camera } = createCamera();
  onTestFinished(handleTrainerCommands(camera));
  await sendToTrainer('/wexal-vision/camera/state', { body: '{}' });
  await expect.poll(async () => (await askTrainer()).cameraPackets).toBeGreaterThan(0);
  await tellTrainer('drop');
  const links = () => calls.filter((call) => call.startsWith('linkChanged'));
  await expect
    .poll(links)
    .toEqual(['connected', 'connecting', 'connected'].map((one) => `linkChanged "${one}"`));
  // The count is taken after the link is back, so packets from before the interruption can't
  // satisfy the next check.
  const { cameraPackets: before } = await askTrainer();
  await expect.poll(async () => (await askTrainer()).cameraPackets).toBeGreaterThan(before);
  closePeerLink();
  // The status changes synchronously, but the closing message is still on its way and has to be
  // polled.
  expect(trainerLink.read().status).toBe('disconnected');
  await expect.poll(async () => (await askTrainer()).heard).toContain('/connection/close');
});
