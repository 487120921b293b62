import { expect, test, vi } from 'vitest';
import { HealthConnectPermission } from '#models/devices/health.ts';
import { NativeWorkout } from '#models/devices/nativeHealth.ts';
import { initialWatchFlags } from '#models/devices/watch.ts';
import { minutes, now } from '#models/kernel/dateTime.ts';
import { inShell, shellList } from '../../mock-server/phone/shellList.ts';
import type { NativeHost } from './channel.ts';

const file = new Blob(['file'], { type: 'image/png' });
const card = { name: 'card.png', title: 'Card', content: file };
const token = async () => 'token';
const watchState = { state: 'active', flags: initialWatchFlags };
const bounds = { startTime: now(), endTime: now() };
const workout = NativeWorkout.make({
  workoutActivityId: 'today',
  totalDurationSeconds: 60,
  startTimeMillis: 0,
  endTimeMillis: 60_000,
  timeZoneOffsetSeconds: 0,
  isGuidedWorkout: true,
  hasNoRepsOrVolume: false,
  heartRateSamples: [{ beatsPerMinute: 120, timeMillis: 0 }],
});

/**
 * The arguments for one or more calls of each function. Functions that aren't listed are called
 * with a listener.
 */
const given: Readonly<Record<string, readonly (readonly unknown[])[]>> = {
  // These functions don't use the native shell.
  copyPicture: [],
  copyText: [],
  openLink: [],

  addRemoteIceCandidate: [[{ candidate: 'way', sdpMid: '0', sdpMLineIndex: 0 }]],
  handleTokenRequests: [
    [
      { getToken: token, refreshToken: token },
      { getUserId: token, getToken: token, getRefreshToken: token },
    ],
  ],
  answerWatch: [
    [{ state: () => watchState, summary: async () => ({ ...bounds, duration: minutes(1) }) }],
  ],
  changeModel: [[file]],
  connectAppleMusic: [['token']],
  connectToMonitor: [['strap']],
  createAnswer: [[{ deviceId: 'mine', senderId: 'peer', sdp: 'offer' }]],
  deleteHealthWorkout: [['today']],
  fetchMeasurement: [['Height'], ['Weight']],
  login: [['alex']],
  measureHeartRate: [[true], [false]],
  notifyWatchOfSecondsLeft: [[2]],
  onCameraScreenStart: [[{ imageWidth: 720, imageHeight: null }]],
  onSetBegin: [
    [
      {
        activityId: 'today',
        movementId: 'squat',
        setId: null,
        userId: 'alex',
        poseEstimationEncoding: null,
        skipVideoRecording: false,
      },
    ],
  ],
  onSetEnd: [
    [
      {
        endSetInfoJson: null,
        uploadEndpointUrl: 'https://api.example.org',
        uploadUserId: 'alex',
        skipUploadData: false,
        deviceId: 'mine',
      },
    ],
  ],
  onWorkoutStart: [[{ workoutName: 'Push Day', isTimelapseRecordingEnabled: true }]],
  openPeer: [
    [
      { disableStunTraversal: false, cameraStreamingQualityMultiplier: 1.5 },
      { onMessage: vi.fn, onState: vi.fn, onCandidate: vi.fn, onRenegotiation: vi.fn },
    ],
  ],
  openPhoneSettings: [['app']],
  openPreview: [[1]],
  permissionStatus: [['camera']],
  phonePath: [['card.png', file]],
  playSystemSound: [['start_movement']],
  readSealedText: [], // calls the same method as `sealText`
  requestHealthPermissions: [
    [[HealthConnectPermission.make({ accessType: 'write', record: 'weight' })]],
  ],
  requestPermissionStatus: [['camera']],
  saveHealthWorkout: [[workout]],
  saveMeasurement: [
    ['Height', 70, now()],
    ['Weight', 180, now()],
  ],
  savePicture: [[card]],
  saveTimeLapseRecording: [['Push Day']],
  sealText: [['token']],
  sendErrorScopeToHost: [[{ tags: { area: 'home' }, user: { id: 'alex' } }]],
  sendMessage: [[{ route: '/connection/close', headers: {}, body: undefined }]],
  sendWatchWorkoutState: [[watchState]],
  setHostProxy: [[{ host: 'localhost', port: '8080' }]],
  setNativeLoggingEnabled: [[true]],
  setRemoteAnswer: [['answer']],
  setTags: [[{ logged_in: '1' }]],
  setTimeSyncOffset: [[60]],
  setWatchHeartRateZones: [[[100, 120]]],
  setWatchMovementName: [['Squat']],
  setWatchProgressBar: [[[{ id: '1', size: 0.5, type: 'current', shape: 'rounded' }]]],
  setWatchWorkoutName: [['Push Day']],
  shareFiles: [[[card], document.body], [[card, card]]],
  shareHostFile: [[{ title: 'Logs', fileName: '/tmp/logs.zip', mimeType: 'application/zip' }]],
  shareLink: [['https://wexal.example', 'Wexal']],
  shareStory: [
    ['instagram', file],
    ['facebook', file],
  ],
  showDebugOverlay: [[true]],
  signWithDeviceKey: [['key', 'text']],
  speak: [['Great!']],
  startCameraPreview: [[{ downscaleFactor: 2, framesPerSecond: 15 }]],
};

/** Calls a function with its arguments from `given`, and then all functions in its result. */
async function tryOut(name: string, found: unknown): Promise<void> {
  if (typeof found === 'function') {
    for (const args of given[name] ?? [[() => {}]])
      await tryOut('', await (found as (...all: readonly unknown[]) => unknown)(...args));
  } else if (typeof found === 'object' && found !== null) {
    for (const [key, part] of Object.entries(found)) await tryOut(key, part);
  }
}

test('host functions use exactly the methods and events in nativeShell.md', async () => {
  const faults: unknown[] = [];
  vi.stubGlobal('reportError', (error: unknown) => faults.push(error));
  const unused = new Set(shellList);
  const answered: Promise<void>[] = [];
  const find = (...[kind, channel, method]: Parameters<typeof inShell>) => {
    const found = inShell(kind, channel, method);
    for (const one of found) unused.delete(one);
    if (found.length === 0) faults.push(`${channel} has no ${kind} ${method}`);
    return found;
  };
  const shell: NativeHost = {
    async call(channel, method, argument) {
      const [entry] = find('call', channel, method);
      if (!entry?.argument.accepts(argument)) faults.push([method, argument]);
      return entry?.result.sample;
    },
    listen(channel, listener) {
      for (const { result } of find('event', channel)) listener(result.sample);
      return () => {};
    },
    answer(channel, answers) {
      for (const [method, ask] of Object.entries(answers)) {
        const [entry] = find('asks', channel, method);
        answered.push(
          ask().then((answer) => {
            if (!entry?.result.accepts(answer)) faults.push([method, answer]);
          }),
        );
      }
    },
  };
  vi.stubGlobal('wexalHost', shell);

  const sources = import.meta.glob<string>('./*.ts', {
    query: 'raw',
    import: 'default',
    eager: true,
  });
  const modules = import.meta.glob<object>(['./*.ts', '!./*.test.ts', '!./channel.ts']);
  for (const [path, load] of Object.entries(modules))
    if (/hostChannel\(|eventsOf\(/.test(sources[path]!)) await tryOut(path, { ...(await load()) });
  await Promise.all(answered);
  const where = 'The app and mock-server/phone/nativeShell.md differ';
  expect.soft(faults, where).toEqual([]);
  const vain = [...unused].map(({ channel, method }) => `${channel} ${method}`);
  expect(vain, `${where}: the app never calls these methods. Remove them from the file.`).toEqual(
    [],
  );
});
