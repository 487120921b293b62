/*
 * Tests the filming session without a page, with a mock phone on one side and a spied link to the
 * trainer on the other. The helper starts a session and returns ways to act as the trainer, to
 * place the member before the camera and to read what was shown, sent and called. Tests that need
 * the preview must first report the link as connected. Each session runs until end() aborts its
 * signal, which also stops its timer.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { FilmingCamera } from '#features/trainerLink/filmingCamera.ts';
import * as follow from '#features/trainerLink/handleTrainerCommands.ts';
import * as link from '#features/trainerLink/trainerLink.ts';
import * as permissions from '#host/permissions.ts';
import type { P2PHudStateMessage } from '#models/devices/trainerLink.ts';
import { mockFormCamera } from '../../../mock-server/phone/formCamera.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import type { Filming } from './filming.ts';
import { initialFilming, runFilmingSession } from './filming.ts';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Starts to film on a mock phone. The test controls the camera as a trainer would. */
async function startFilming(permission: permissions.PhonePermissionStatus = 'granted') {
  const phone = mockFormCamera(['side']);
  const host = createMockHost(phone.channels);
  const call = vi.spyOn(host, 'call');
  vi.stubGlobal('wexalHost', host);
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue(permission);
  // Nothing is really sent. The recorded calls serve hints() below.
  const send = vi.spyOn(link, 'sendToTrainer').mockResolvedValue(true);
  const closeLink = vi.spyOn(link, 'closePeerLink');
  // Returns an empty function because the session calls it to unsubscribe when it ends.
  const followTrainer = vi.spyOn(follow, 'handleTrainerCommands').mockReturnValue(() => {});
  const controller = new AbortController();
  let filming: Filming = initialFilming;
  const leave = vi.fn<(why: 'ended' | 'lost') => void>();
  await runFilmingSession({ signal: controller.signal, show: (shown) => (filming = shown), leave });
  // The camera is read with optional access, because a session without permission leaves before it
  // registers one.
  return {
    camera: followTrainer.mock.calls[0]?.[0] as FilmingCamera,
    // A function, because the session replaces the state object with each change. A plain property
    // would keep the state of this moment.
    shown: () => filming,
    // The calls hold the method name at index 1 and its data at index 2.
    callsOf: (method: string) => call.mock.calls.filter((one) => one[1] === method),
    // Repeats the picture, because the session judges each one together with the tracking of those
    // before it.
    stand: (stance: Parameters<typeof phone.show>[0], pictures = 200) => {
      for (let picture = 0; picture < pictures; picture += 1) phone.show(stance);
    },
    hints: () =>
      send.mock.calls.map(
        ([, content]) => (JSON.parse(content!.body!) as object)['positionHint' as never],
      ),
    reportRecording: phone.reportRecording,
    leave,
    closeLink,
    end: () => controller.abort(),
  };
}

test('runFilmingSession reports a wrong position to trainer and member immediately, except during a recording', async () => {
  const { camera, shown, stand, hints, end } = await startFilming();
  await camera.linkChanged('connected');
  stand('side');
  // The error was none from the start and stays so, so no message goes to the trainer.
  expect([shown().texture, shown().setupError, hints()]).toEqual([1, 'none', []]);
  stand('tooClose');
  expect(shown().setupError).toBe('outOfFrame');
  stand('side');
  // From here on, the angle counts too. The same stance was judged by the frame alone before.
  camera.trackAngle(true);
  stand('front');
  expect(shown().setupError).toBe('angleNotAcceptable');
  // One hint for each change of the error: out of the frame, back in it, then the wrong angle.
  // Pictures that change nothing send nothing.
  expect(hints()).toEqual([
    'Not in frame',
    'Great! You are fully in frame.',
    expect.stringMatching(/^Reposition your mobile camera/),
  ]);
  await camera.beginSet(
    {
      movementId: 'squat',
      workoutActivityId: 'a1',
      setId: undefined,
      skipVideoRecording: undefined,
    },
    undefined,
  );
  // Nobody is in the picture, but no error may appear while the set is recorded.
  stand('nobody');
  expect(shown()).toMatchObject({
    recording: 'inProgress',
    setupError: 'none',
    texture: undefined,
  });
  await camera.endSet(undefined);
  // The preview restarts in the queue of steps after the recording has ended, so the texture comes
  // back a little later.
  await expect.poll(() => shown().texture).toBe(1);
  end();
});

test('runFilmingSession restarts the preview after a recording, even if it was very short', async () => {
  const { camera, shown, callsOf, reportRecording, end } = await startFilming();
  await camera.linkChanged('connected');
  // The three reports queue one stop and two starts. The second start finds a texture and does
  // nothing, so together with the start on connecting there are two calls.
  for (const status of ['inProgress', 'failed', 'idle']) reportRecording(status);
  await expect.poll(() => callsOf('startInternalPreview')).toHaveLength(2);
  await camera.prepare(); // the preview is already running
  expect(shown().texture).toBe(1);
  expect(callsOf('startInternalPreview')).toHaveLength(2);
  end();
});

test('runFilmingSession passes all data of a set to the phone, and keeps the preview if nothing is recorded', async () => {
  const { camera, shown, callsOf, end } = await startFilming();
  await camera.linkChanged('connected');
  await camera.beginSet(
    { movementId: 'squat', workoutActivityId: 'a1', setId: undefined, skipVideoRecording: true },
    undefined,
  );
  expect(shown().texture).toBe(1);
  await camera.endSet(undefined);
  // The missing setId must arrive as null. The session doesn't set collectUserPoseDataLogs itself,
  // so it is added on the way to the host.
  expect(callsOf('onSetBegin')[0]![2]).toEqual({
    activityId: 'a1',
    movementId: 'squat',
    setId: null,
    userId: '',
    poseEstimationEncoding: null,
    skipVideoRecording: true,
    collectUserPoseDataLogs: true,
  });
  expect(callsOf('onSetEnd')[0]![2]).toMatchObject({ endSetInfoJson: null, skipUploadData: false });
  end();
});

test('runFilmingSession clears the rep count before the next set', async () => {
  const { camera, shown, end } = await startFilming();
  camera.showSet(true);
  camera.showHudState({ repsCompleted: 5 } as P2PHudStateMessage);
  // This call removes the rep count. The next one just marks the set as running.
  camera.showSet(false);
  camera.showSet(true);
  expect(shown()).toMatchObject({ isSetRunning: true, hud: undefined });
  end();
});

test('runFilmingSession stops the camera when the member leaves, and does not start it without permission', async () => {
  const { camera, callsOf, closeLink, end } = await startFilming();
  await camera.linkChanged('connected');
  end();
  await expect.poll(() => callsOf('onCameraScreenStop')).toHaveLength(1);
  expect(callsOf('onWorkoutStop')).toHaveLength(1);
  expect(closeLink).toHaveBeenCalledOnce();
  // The aborted signal forbids a new preview, so the one start from connecting remains the only
  // one.
  await camera.prepare(); // a late command from the trainer
  expect(callsOf('startInternalPreview')).toHaveLength(1);

  // The second session gets its own mock host, so its calls are counted from zero.
  const refused = await startFilming('denied');
  expect(refused.leave).toHaveBeenCalledWith('ended');
  expect(refused.callsOf('onCameraScreenStart')).toEqual([]);
  refused.end();
});

test('runFilmingSession leaves the page when the link is lost, unless the workout is over', async () => {
  const { camera, leave, end } = await startFilming();
  await camera.linkChanged('connected');
  await camera.stopWorkout();
  // Losing the link after the workout is expected and must not close the page.
  camera.leave('lost');
  expect(leave).not.toHaveBeenCalled();
  // Clears the end of the workout, so that the same loss matters again.
  await camera.prepare(); // the next workout
  camera.leave('lost');
  expect(leave).toHaveBeenCalledWith('lost');
  end();
});
