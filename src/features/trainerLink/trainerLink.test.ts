/*
 * Tests the link, the search and the camera commands without a real phone or trainer. A fake link
 * supplies the globals of the phone: it reports events to the code, records the calls it gets in
 * order, and lets a test replace single results. Each test first turns on a trainer, then
 * connects, and compares either the recorded phone calls or the recorded camera calls. The link
 * lives in module state that outlasts a test, so it is closed after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { signInWithPassword } from '#features/account/signIn.ts';
import type { IceCandidate } from '#models/devices/trainerLink.ts';
import { endSession } from '#store/session.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { playLink } from '../../../mock-server/trainer/playLink.ts';
import type { FilmingCamera } from './filmingCamera.ts';
import { findTrainer } from './findTrainer.ts';
import { handleTrainerCommands } from './handleTrainerCommands.ts';
import { trainerLink } from './linkState.ts';
import { closePeerLink, connectToTrainer } from './trainerLink.ts';

let link: ReturnType<typeof playLink>;

beforeEach(async () => {
  const server = createMockServer();
  link = playLink(server);
  // The stubs must be in place before the sign-in below, which already uses them.
  vi.stubGlobal('fetch', mockFetch(server));
  for (const [name, value] of Object.entries(link.globals)) vi.stubGlobal(name, value);
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
});
afterEach(closePeerLink);

const status = () => trainerLink.read().status;
const visit = () => new AbortController();
/**
 * The last argument overrides the defaults, so a test names just the headers or the body it cares
 * about.
 */
const receiveMessage = (route: string, more: object = {}) =>
  link.report('messages', { route, headers: {}, body: null, ...more });

async function connect(): Promise<void> {
  const trainer = await findTrainer(visit().signal);
  expect(await connectToTrainer(trainer!)).toBe(true);
}

/** Creates a mock camera that records its commands. */
function createCamera() {
  const calls: string[] = [];
  // Arguments are recorded as JSON. An undefined argument has no JSON text and is joined as an
  // empty string, which leaves a trailing space in the record.
  const camera = new Proxy({} as FilmingCamera, {
    get:
      (_none, name: string) =>
      async (...given: readonly unknown[]) =>
        void calls.push([name, ...given.map((one) => JSON.stringify(one))].join(' ')),
  });
  return { calls, camera };
}

test('findTrainer shares its results between searches, and each search can be aborted separately', async () => {
  const [first, second, third] = [visit(), visit(), visit()];
  const found = [first, second].map(({ signal }) => findTrainer(signal));
  // This search names a device, so the trainer "cellar" must not end it.
  const wanted = findTrainer(third.signal, 'kitchen');
  first.abort();
  // An aborted search resolves with undefined instead of rejecting, and the second search goes on.
  expect(await found[0]).toBeUndefined();
  link.turnOn('active-member', 'cellar');
  expect(await found[1]).toMatchObject({ deviceId: 'cellar' });
  link.turnOn('active-member', 'kitchen');
  expect(await wanted).toMatchObject({ deviceId: 'kitchen' });
});

test('handleTrainerCommands runs earlier messages in order and only once', async () => {
  link.turnOn('active-member', 'mine');
  await connect();
  // No camera is attached yet, so these messages wait in the buffer. The route with a trailing
  // slash matches no command and must leave no trace in the calls.
  receiveMessage('/workout/recording/start');
  receiveMessage('/workout/recording/start/');
  receiveMessage('/workout/recording/stop');
  // In strict mode, React mounts each page twice.
  handleTrainerCommands(createCamera().camera)();
  // The camera before this one was detached at once, and must not have used up the waiting
  // messages.
  const { calls, camera } = createCamera();
  handleTrainerCommands(camera);
  await expect.poll(() => calls).toContain('stopRecording');
  const said = { movementId: 'squat', workoutActivityId: 'today' };
  const bytes = (text: string) => ({ body: new TextEncoder().encode(text) });
  // Broken JSON still shows the set but begins none, hence two "showSet true" and a single
  // beginSet below.
  receiveMessage('/workout/set/begin', bytes('{'));
  receiveMessage('/workout/set/begin', bytes(JSON.stringify(said)));
  // Neither a missing body nor this single byte may reach showHudState, and the messages after
  // them must still run.
  receiveMessage('/workout/hud-state');
  receiveMessage('/workout/hud-state', { body: Uint8Array.of(0xff) });
  const quality = { 'video-stream-resolution-downscale-factor': '2.5', 'video-stream-fps': '15' };
  // The frame rate "many" throws before the camera is prepared, so "prepare" is expected just
  // once.
  receiveMessage('/wexal-vision/camera/start', {
    headers: { ...quality, 'video-stream-fps': 'many' },
  });
  receiveMessage('/wexal-vision/camera/start', {
    headers: { ...quality, 'track-angle-position': 'TRUE' },
  });
  receiveMessage('/workout/set/end', bytes('as it is'));
  // Messages run in order, so once the last one has arrived, the whole list can be compared.
  await expect.poll(() => calls).toContain('endSet "as it is"');
  // The space after the beginSet details stands for the pose encoding, whose header is missing
  // here.
  expect(calls).toEqual([
    'linkChanged "connected"',
    'startRecording',
    'stopRecording',
    'showSet true',
    'showSet true',
    `beginSet ${JSON.stringify(said)} `,
    'prepare',
    'trackAngle false',
    'showSet false',
    'endSet "as it is"',
  ]);
  // The header texts reach the phone as numbers, under key names that must match letter for
  // letter.
  const stream = { videoResolutionDonwscaleFactor: 2.5, videoFps: 15 };
  expect(link.calls).toContainEqual(['startCameraPreview', stream]);
});

test('handleTrainerCommands runs the end of the workout even if more than 1,000 messages were waiting', async () => {
  link.turnOn('active-member', 'mine');
  await connect();
  // Each state replaces the one waiting before it, so 1,100 states take up one place in the buffer
  // and the stop message still fits. The remainder keeps the second byte between 0 and 99.
  for (let reps = 0; reps < 1_100; reps += 1)
    receiveMessage('/workout/hud-state', { body: Uint8Array.of(0x08, reps % 100) });
  receiveMessage('/workout/stop');
  const { calls, camera } = createCamera();
  handleTrainerCommands(camera);
  await expect.poll(() => calls).toContain('stopWorkout');
  expect(calls.filter((call) => call.startsWith('showHudState'))).toHaveLength(1);
});

test('handleTrainerCommands reconnects to the same trainer after a lost link, and leaves the camera if that fails', async () => {
  // With two trainers available, reconnecting has to pick the one that was linked before.
  link.turnOn('active-member', 'another');
  link.turnOn('active-member', 'mine');
  const mine = await findTrainer(visit().signal, 'mine');
  await connectToTrainer(mine!);
  const { calls, camera } = createCamera();
  handleTrainerCommands(camera);
  link.report('connection_state', 'disconnected');
  await expect.poll(() => status()).toBe('connected');
  expect(trainerLink.read().lastTrainer).toEqual(mine);
  // Makes the next attempt fail as soon as it tries to create a connection.
  link.results['createConnection'] = () => {
    throw new Error('No network');
  };
  link.report('connection_state', 'connectionFailure');
  await expect.poll(() => calls).toContain('leave "lost"');
  // The camera isn't told of the lost states themselves: it goes from "connected" straight to
  // "connecting", and leaves when the second attempt fails.
  expect(calls).toEqual([
    'linkChanged "connected"',
    'linkChanged "connecting"',
    'linkChanged "connected"',
    'linkChanged "connecting"',
    'leave "lost"',
  ]);
});

test('connectToTrainer adds ICE candidates after the trainer has accepted, and only those of this trainer', async () => {
  link.turnOn('active-member', 'mine');
  await connect();
  // Reduces the phone's calls to the order of interest: "agreed" for the accepted answer and the
  // text of each added candidate. A candidate of another trainer would show up as an extra entry.
  const agreement = () =>
    link.calls.flatMap(([method, args]) => {
      if (method === 'setRemoteAnswer') return ['agreed'];
      return method === 'addRemoteIceCandidate'
        ? [(args as { candidate: IceCandidate }).candidate.candidate]
        : [];
    });
  await expect.poll(() => agreement()).toEqual(['agreed', 'early', 'late']);
});

test('connectToTrainer supports renegotiation by the phone and by the trainer', async () => {
  const trainer = link.turnOn('active-member', 'mine');
  await connect();
  // The phone asks first: its new description goes out as an offer, and the simulated trainer's
  // answer quotes that offer.
  link.report('renegotiations', { sdp: 'new' });
  const answer = { sdp: 'answer to {"sdp":"new","type":"OFFER"}' };
  await expect.poll(() => link.calls).toContainEqual(['setRemoteAnswer', { answer }]);
  // Now the trainer asks, and the phone has to create the answer. The status stays connected
  // throughout.
  trainer.renegotiate();
  const offer = { deviceId: 'mine', senderId: 'peer-of-mine', sdp: 'renewed' };
  await expect.poll(() => link.calls).toContainEqual(['createAnswer', { offer }]);
  expect(status()).toBe('connected');
});

test('connectToTrainer closes the link when the trainer stops responding to heartbeats', async () => {
  // Faked before connecting, because the heartbeat starts its interval as soon as the link is
  // connected. Timeouts stay real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  link.turnOn('active-member', 'mine');
  await connect();
  vi.advanceTimersByTime(25_000);
  // Both directions give the same clock difference, 160 - 100 = 60 and 170 - 110 = 60, so the
  // expected offset is 60.
  const times = { heartbeatClientRequestTimestamp: '100', heartbeatServerRequestTimestamp: '160' };
  const headers = { ...times, originTimestamp: '170', timestamp: '110' };
  receiveMessage('/connection/heartbeat/ack', { headers });
  expect(link.calls.at(-1)).toEqual(['setTimeSyncOffset', { timeSyncOffset: 60 }]);
  // The answer has restarted the waiting time: 25 seconds later the link still holds, and at 30
  // seconds it fails.
  vi.advanceTimersByTime(25_000);
  expect(status()).toBe('connected');
  vi.advanceTimersByTime(5_000);
  expect(status()).toBe('connectionFailure');
  const sent = link.calls.filter(([method]) => method === 'sendMessage');
  // In 55 seconds, ten messages fit one beat every 5 seconds from 5 to 50, with the link ending at
  // 55 instead of another beat.
  expect(sent).toHaveLength(10);
});

test('connectToTrainer fails after a timeout, and ignores later events of that connection', async () => {
  link.turnOn('active-member', '0806-mine');
  const trainer = await findTrainer(visit().signal);
  // Faked only after the search, which thus runs on the real clock.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // An offer that never arrives keeps the link connecting until the time limit ends the attempt.
  link.results['createOffer'] = () => new Promise(() => {});
  const linking = connectToTrainer(trainer!);
  const isCalled = (method: string) => link.calls.some(([name]) => name === method);
  // Connecting starts only after the previous connection has closed, so the call doesn't happen at
  // once.
  await vi.waitFor(() => expect(isCalled('createOffer')).toBe(true));
  const settings = { disableStunTraversal: false, cameraStreamingQualityMultiplier: 1.5 };
  expect(link.calls[0]).toEqual(['createConnection', settings]);
  vi.advanceTimersByTime(20_000);
  expect(await linking).toBe(false);
  expect(isCalled('closeConnection')).toBe(true);
  // The link has already been given up, so this late success must not revive it.
  link.report('connection_state', 'connected');
  expect(status()).toBe('connectionFailure');
});

test('endSession closes the link to the trainer and clears its state', async () => {
  link.turnOn('active-member', 'mine');
  await connect();
  endSession();
  // This comparison ignores undefined properties, so the last trainer must be unset but its key
  // may remain.
  expect(trainerLink.read()).toEqual({
    status: 'disconnected',
    discovery: 'stopped',
    trainers: [],
  });
  // The connection closes after the farewell has been sent, so this is the last call. The
  // farewell's missing body reaches the phone as null.
  await expect.poll(() => link.calls.at(-1)![0]).toBe('closeConnection');
  const farewell = { route: '/connection/close', headers: {}, body: null };
  expect(link.calls).toContainEqual(['sendMessage', farewell]);
});
