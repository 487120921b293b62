/*
 * Checks in a real browser that the mock server's video files can be decoded and played with
 * sound. The test signs in, reads the segment names from the playlist and feeds the files through
 * Media Source Extensions by hand, without the player.
 */
import { expect, test } from 'vitest';
import { sessionToken } from '#api/request/renewToken.ts';
import { signInWithPassword } from '#features/account/signIn.ts';

const folder = '/cloud/wexal/v6/media/squat-12.mara-13/';
const load = async (file: string): Promise<Response> =>
  fetch(folder + file, { headers: { Authorization: `Bearer ${await sessionToken()}` } });

const heard = (video: HTMLVideoElement): number =>
  (video as unknown as { webkitAudioDecodedByteCount: number }).webkitAudioDecodedByteCount;

test('a video of the mock server plays across its segments, with sound', async () => {
  // Without a token the files must be refused, so the later loads also prove that the token is
  // sent.
  expect((await fetch(`${folder}film.m3u8`)).status).toBe(401);
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  const list = await (await load('film.m3u8')).text();
  const files = ['init.mp4', ...list.split('\n').filter((line) => line.endsWith('.m4s'))];
  const video = document.createElement('video');
  const source = new MediaSource();
  video.src = URL.createObjectURL(source);
  // A source buffer can be added only once the element has opened the media source.
  await new Promise((open) => source.addEventListener('sourceopen', open, { once: true }));
  const buffer = source.addSourceBuffer('video/mp4; codecs="avc1.4d401f, mp4a.40.2"');
  for (const file of files) {
    buffer.appendBuffer(await (await load(file)).arrayBuffer());
    // Appending while the buffer is still updating throws, so each file waits for the previous
    // one. The init file comes first because the segments can't be decoded without it.
    await new Promise((end) => buffer.addEventListener('updateend', end, { once: true }));
  }
  source.endOfStream();

  expect(files).toHaveLength(4);
  // A single range means that the segments join without a gap.
  expect(video.buffered.length).toBe(1);
  expect(video.duration).toBeGreaterThanOrEqual(25);
  expect(video.duration).toBeLessThan(28);
  video.currentTime = 9.8;
  await video.play();
  const before = heard(video);
  await expect.poll(() => video.currentTime).toBeGreaterThan(10.3);
  // Moving time alone would not prove sound, so the count of decoded audio bytes must grow too.
  expect(heard(video)).toBeGreaterThan(before);
  video.pause();
});
