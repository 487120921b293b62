/*
 * Tests the camera page of the body scan against a mock phone whose detected pose each test sets
 * with `camera.show`. `openCamera` prepares the host, the permission and the photo spy, and then
 * opens the page on top of `help`, so a test can see where the member lands afterwards. `pass`
 * moves a fake clock, because photos and upload timeouts depend on elapsed time. The last two
 * tests cover members who get no camera: those without a suitable phone app, and those who haven't
 * agreed.
 */
import { act } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formCamera } from '#host/formCamera.ts';
import * as permissions from '#host/permissions.ts';
import { goTo } from '#navigation/navigator.ts';
import { mockFormCamera as playedCamera } from '../../../mock-server/phone/formCamera.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { mockPermissions as playedPermissions } from '../../../mock-server/phone/permissions.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

const JPEG = new Uint8Array([0xff, 0xd8, 0xff]);

beforeEach(() => {
  // With `shouldAdvanceTime`, the fake clock also runs along with real time, so code that waits on
  // timers, such as polling for a text, doesn't stall between the explicit jumps.
  vi.useFakeTimers({ shouldAdvanceTime: true });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * The async variant lets promises settle between timers, and `act` applies the React updates they
 * cause before the test goes on.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/**
 * The host and the permission must be in place before the app renders. The page opens with
 * `needToOpenBodygramHome`, so a finished upload replaces the camera with `bodygramHome` instead
 * of closing it. The first pose is `tooClose`, which can't trigger a photo until the test shows
 * another one.
 */
async function openCamera(permission: permissions.PhonePermissionStatus = 'granted') {
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue(permission);
  const camera = playedCamera(['tooClose']);
  vi.stubGlobal('wexalHost', createMockHost(camera.channels));
  const takePhoto = vi.spyOn(formCamera, 'takePhoto').mockResolvedValue(JPEG);
  const app = await renderScreen('help', {}, { as: 'active-member' });
  goTo('bodygramCamera', { needToOpenBodygramHome: true });
  return { app, camera, takePhoto };
}

/**
 * Goes through a whole scan and ends while the upload is in progress. A test must therefore set up
 * its server failure before it calls this.
 */
async function takePhotos({ app, camera }: Awaited<ReturnType<typeof openCamera>>) {
  await app.see('You are too close');
  camera.show('front');
  await pass(3_500);
  await app.see('Stand facing left');
  camera.show('side');
  await pass(3_500);
  await app.see('Uploading...');
}

test('BodygramCameraScreen takes photos only while the member stands still, and can retry the upload', async () => {
  const { app, camera, takePhoto } = await openCamera();
  await app.see('You are too close');
  camera.show('front');
  // A pose held for 2.5 seconds isn't enough for a photo, and stepping out of it discards that
  // time. The 3.5 seconds used elsewhere are enough.
  await pass(2_500);
  camera.show('tooClose');
  await pass(2_500);
  expect(takePhoto).not.toHaveBeenCalled();

  // The first attempt yields no photo, so the page has to try again with the same pose: two calls,
  // but only one photo. The side view then makes the third call.
  takePhoto.mockResolvedValueOnce(undefined);
  camera.show('front');
  await pass(6_500);
  expect(takePhoto).toHaveBeenCalledTimes(2);
  await app.see('Stand facing left');

  app.server.hang(endpoints.bodyMeasurementImageUploads, 1, 'post');
  camera.show('side');
  await pass(3_500);
  await app.see('Uploading...');
  // The request that hangs gets no answer, and after these 30 seconds the page must have given up
  // on it.
  await pass(30_000);
  await app.see('Failed to upload images. Please try again.');
  app.server.fail(endpoints.bodyMeasurementImageUploads, 400, 1, 'post');
  await app.tap('Try Again');
  await app.see('Failed to upload images. Please try again.');
  app.server.fail(endpoints.bodyMeasurementImageUploads, 404, 1, 'get'); // as if there were no scans
  // The response to this upload is lost, yet the page must go on to `bodygramHome` instead of
  // reporting a failure.
  app.server.lose(endpoints.bodyMeasurementImageUploads, 'post', 504);
  await app.tap('Try Again');
  await app.seePage('bodygramHome');
  await app.see('Analyzing Data');
  expect(takePhoto).toHaveBeenCalledTimes(3);
  const uploads = app.server.requests(endpoints.bodyMeasurementImageUploads, 'post');
  // The three requests are the one that hung, the one refused with 400 and the one whose response
  // was lost. Each carries both photos, while the number of photos taken stays at three: a retry
  // sends the same pictures again.
  expect(uploads.map(({ files }) => [...files.keys()])).toEqual(Array(3).fill(['front', 'right']));
  expect(app.server.db.members.get('active-member')!.bodyScans).toHaveLength(7);
});

test('BodygramCameraScreen uploads the photos only once when the phone goes offline before the response', async () => {
  const opened = await openCamera();
  const { app } = opened;
  app.server.lose(endpoints.bodyMeasurementImageUploads, 'post');
  // Holding the response gives the test time to go offline between the upload and its answer.
  const respond = app.server.hold(endpoints.bodyMeasurementImageUploads, 'post');
  await takePhotos(opened);
  app.setOnline(false);
  respond();
  await app.see('Failed to upload images. Please try again.');
  app.setOnline(true);
  await app.tap('Try Again');
  await app.seePage('bodygramHome');
  // The retry must discover that the first request arrived, and not send the photos a second time.
  expect(app.server.requests(endpoints.bodyMeasurementImageUploads, 'post')).toHaveLength(1);
});

test('BodygramCameraScreen reports a failed upload even if the member has left the page', async () => {
  const opened = await openCamera();
  const { app } = opened;
  app.server.hang(endpoints.bodyMeasurementImageUploads, 1, 'post');
  await takePhotos(opened);
  // Leaving aborts the page's task but not the report of its failure, so the message has to appear
  // over `help`.
  act(app.back);
  await app.seePage('help');
  await pass(30_000);
  await app.see('Failed to upload images. Please try again.');
});

test('BodygramCameraScreen checks the position again when the member returns to the app', async () => {
  const { app, camera, takePhoto } = await openCamera();
  await app.see('You are too close');
  camera.show('front');
  await pass(2_500);
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  // Together with the 2.5 seconds before, this is far longer than a photo needs, so a countdown
  // that kept running in the background would be noticed here.
  await pass(5_000);
  expect(takePhoto).not.toHaveBeenCalled();
  hidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(3_500);
  expect(takePhoto).toHaveBeenCalledTimes(1);
});

test('BodygramCameraScreen stops the scan while another page covers it, and starts again afterwards', async () => {
  const { app, camera, takePhoto } = await openCamera();
  await app.see('You are too close');
  camera.show('front');
  await pass(1_500);
  // The camera page stays in the history beneath `help`, so going back uncovers it and the scan
  // has to start again. The second `back` leaves it for good, and the count must stay at one.
  goTo('help', {});
  await app.seePage('help');
  await pass(10_000);
  expect(takePhoto).not.toHaveBeenCalled();
  app.back();
  await pass(3_500);
  expect(takePhoto).toHaveBeenCalledTimes(1);
  app.back();
  await pass(10_000);
  expect(takePhoto).toHaveBeenCalledTimes(1);
});

test('BodygramCameraScreen can only be closed if the member denies access to the camera', async () => {
  const { app } = await openCamera('denied');
  await app.tap('OK');
  expect(await app.seePage('help')).toBeDefined();
});

test.each([
  ['a browser', undefined],
  ['a native shell without the form camera', createMockHost([playedPermissions()])],
])('BodygramCameraScreen recommends another device in %s', async (_where, host) => {
  // Stubbed before rendering, because the page picks its content by the host it finds. The member
  // has already agreed; otherwise the consent check would come before this choice.
  vi.stubGlobal('wexalHost', host);
  const app = await renderScreen('bodygramCamera', {}, { as: 'active-member' });
  expect(await app.see('Scan With Your Phone')).toBeVisible();
});

test('BodygramCameraScreen opens the consent page if the member has not agreed', async () => {
  const app = await renderScreen('bodygramCamera', {}, { as: 'new-member' });
  expect(await app.seePage('bodygramConsent')).toBeDefined();
});
