import { fireEvent } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import * as camera from '#host/camera.ts';
import * as permissions from '#host/permissions.ts';
import * as recording from '#host/recordVideo.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import type { AssessmentStep } from './assessment.ts';
import { afterRating, suggestedWorkouts } from './assessment.ts';

afterEach(() => vi.restoreAllMocks());

test.each([
  ['+', 5, 0],
  ['-+', 5, 0],
  ['--+', 4, 3],
  ['---+', 3, 3],
  ['----+', 2, 3],
  ['-----', 1, 5],
])(
  'afterRating leads from the ratings %s to level %d, with %d suggested workouts',
  (ratings, level, workouts) => {
    let step: AssessmentStep = { kind: 'screening' };
    for (const rating of ratings) {
      step = afterRating(step, rating === '+');
      if (step.kind === 'choice') step = { kind: 'ankle', index: 0 };
    }
    expect(step).toEqual({ kind: 'result', level });
    expect(suggestedWorkouts(level)).toHaveLength(workouts);
  },
);

const openAssessment = () => renderScreen('mobilityAssessment', {}, { as: 'active-member' });

/** Mocks the camera and its recording. */
function playCamera() {
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('granted');
  const close = vi.fn<() => void>();
  vi.spyOn(camera, 'openCamera').mockResolvedValue({
    id: 'front',
    facing: 'front',
    stream: new MediaStream(),
    otherId: undefined,
    light: undefined,
    close,
  });
  const stop = vi.fn<() => Promise<Blob>>().mockResolvedValue(new Blob(['film']));
  vi.spyOn(recording, 'recordVideo').mockReturnValue({ stop });
  return { close, stop };
}

function leaveAppAndReturn(): void {
  for (const isAway of [true, false]) {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(isAway);
    fireEvent(document, new Event('visibilitychange'));
  }
}

test('MobilityAssessmentScreen records the movements, lets the member rate them, and shows recommendations', async () => {
  const { close, stop } = playCamera();
  const app = await openAssessment();

  const record = async () => {
    await app.tap('Do It'); // closes the introduction
    await app.see(/^Do It$/);
    await app.tap('Do It');
    await app.tap("I'm Done");
  };
  await app.see('Neutral Grip Deadlift');
  stop.mockRejectedValueOnce(new Error('The recording is empty'));
  await record();
  await app.see('Could not save the recording. Please try again.');
  await app.tap('OK');
  expect(document.querySelector('video')!.srcObject).toBeInstanceOf(MediaStream);
  await app.tap('Do It');
  await app.tap("I'm Done");
  await app.see('Looks Good');
  fireEvent.error(document.querySelector('video')!); // the recording has no images
  await app.tap('OK');
  await app.tap('Do It');
  await app.tap("I'm Done");
  await app.tap('Not Good');
  expect(close).toHaveBeenCalled();
  await app.tap('Take Ankle Mobility Assessment');
  await app.see('Overhead Squat');
  await record();
  await app.tap('Looks Good');
  expect(await app.see('No specific recommendations')).toBeInTheDocument();
});

test('MobilityAssessmentScreen discards a recording when the member leaves the app', async () => {
  playCamera();
  const app = await openAssessment();
  await app.tap('Do It'); // closes the introduction
  await app.see(/^Do It$/);
  await app.tap('Do It');
  await app.see("I'm Done");
  leaveAppAndReturn();
  await app.see('Do It');
});

test('MobilityAssessmentScreen opens the dialog about the blocked camera only once', async () => {
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('permanentlyDenied');
  const app = await openAssessment();
  await app.tap('Do It');
  await app.see('Grant Camera Access');
  for (let times = 0; times < 3; times++) {
    leaveAppAndReturn();
    await app.see('Grant Camera Access');
  }
  expect(document.querySelectorAll('dialog[open]')).toHaveLength(1);
});

test('MobilityAssessmentScreen shows a message if there is no front camera', async () => {
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('denied');
  const app = await openAssessment();
  await app.tap('Do It');
  expect(await app.see('Camera is not ready')).toBeInTheDocument();
});
