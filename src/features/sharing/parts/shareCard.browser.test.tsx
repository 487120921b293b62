/*
 * Tests in a browser when a share card delivers its picture, and how a story is laid out. The card
 * tests replace fetch by playPictures, render a Card and answer its image requests by index, so
 * they decide when each image arrives or fails. The shared onPicture mock then shows whether a
 * picture was delivered. Each card test has its own asset id, so an image cached by one cannot
 * serve another.
 */
import '#design/theme/theme.css';
import { act, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { SharePage } from './SharePage.tsx';
import { storyPicture } from './storyPicture.ts';

type Answer = (file: BodyInit | null, status?: number) => void;

/** Lets the test respond to each image request. Aborted requests fail. */
function playPictures(): readonly Answer[] {
  // Returned while still empty, and grows with each image request. Tests therefore poll its length
  // before they use an answer.
  const answers: Answer[] = [];
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('/assets/')
      ? new Promise((resolve, reject) => {
          answers.push((file, status = 200) => resolve(new Response(file, { status })));
          // The promise of a stub knows nothing of the signal, so an abort must reject it here, as
          // it does with the real fetch.
          init!.signal!.addEventListener('abort', reject);
        })
      : fetch(url, init),
  );
  return answers;
}

function anyPicture(): Promise<Blob> {
  const ground = new OffscreenCanvas(2, 1);
  // Called only for its effect: Chromium rejects convertToBlob on a canvas that has no context
  // yet.
  ground.getContext('2d');
  return ground.convertToBlob();
}

const onPicture = vi.fn<(picture: Promise<Blob>) => void>();
// The void matters: mockReset returns the mock, and Vitest would call a function returned from
// beforeEach as a cleanup.
beforeEach(() => void onPicture.mockReset());

const SQUARE = { width: 320, height: 320 };

/** A share card that contains only an image. */
const Card = ({ assetId = '', size = SQUARE, isCurrent = true }) => (
  <SharePage
    index={0}
    card={{ content: <AssetImage assetId={assetId} size={size} /> }}
    size={SQUARE}
    isNarrow={false}
    isCurrent={isCurrent}
    failures={0}
    onPicture={onPicture}
  />
);

test('a share card waits for its image, unless the image fails to load', async () => {
  const answers = playPictures();
  render(<Card assetId="lost" />);
  await expect.poll(() => answers).toHaveLength(1);
  expect(onPicture).not.toHaveBeenCalled();
  // A failed image counts as settled, so the card is drawn without it.
  answers[0]!(null, 404);
  await expect.poll(() => onPicture).toHaveBeenCalledOnce();
});

test('a share card waits for the image in its own size, not for a cached one in another size', async () => {
  const answers = playPictures();
  const picture = await anyPicture();
  // Loads the same asset in 400 by 225 first. The card needs it in 320 by 320, so a second request
  // must follow.
  const page = render(<AssetImage assetId="squat" size={{ width: 400, height: 225 }} />);
  await expect.poll(() => answers).toHaveLength(1);
  answers[0]!(picture);
  // The test picture is 2 pixels wide, so this width proves that the first image has been decoded.
  await expect.poll(() => page.container.querySelector('img')!.naturalWidth).toBe(2);

  render(<Card assetId="squat" />);
  await expect.poll(() => answers).toHaveLength(2);
  expect(onPicture).not.toHaveBeenCalled();
  answers[1]!(picture);
  await expect.poll(() => onPicture).toHaveBeenCalledOnce();
});

test('a share card waits for its image when the first request was aborted', async () => {
  const answers = playPictures();
  const { rerender } = render(<Card assetId="turned" />);
  await expect.poll(() => answers).toHaveLength(1);
  // Changes the size and back again while no image has arrived. The return to the first size must
  // send a third request instead of waiting for the aborted one, and only that third request is
  // answered.
  rerender(<Card assetId="turned" size={{ width: 320, height: 200 }} />);
  await expect.poll(() => answers).toHaveLength(2);
  rerender(<Card assetId="turned" />);
  await expect.poll(() => answers).toHaveLength(3);
  expect(onPicture).not.toHaveBeenCalled();
  answers[2]!(await anyPicture());
  await expect.poll(() => onPicture).toHaveBeenCalledOnce();
});

test('a visible card is drawn after ten seconds without its image, and again when the image arrives', async () => {
  // Only the timeouts are faked, so promises and image decoding still run by themselves.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const answers = playPictures();
  const { rerender } = render(<Card assetId="slow" isCurrent={false} />);
  const pass = (milliseconds: number) => act(() => void vi.advanceTimersByTime(milliseconds));
  // These 15 seconds must not count, because the card is not current yet. The limit starts with
  // the rerender: nothing after 9 seconds, a picture after 10.
  pass(15_000);
  rerender(<Card assetId="slow" />);
  pass(9_000);
  expect(onPicture).not.toHaveBeenCalled();
  pass(1_000);
  expect(onPicture).toHaveBeenCalledOnce();
  await expect.poll(() => answers).toHaveLength(1);
  answers[0]!(await anyPicture());
  await expect.poll(() => onPicture).toHaveBeenCalledTimes(2);
});

test('storyPicture centers a card on a background of its own color', async () => {
  const card = new OffscreenCanvas(375, 100);
  const context = card.getContext('2d')!;
  context.fillStyle = 'rgb(200 0 0)';
  context.fillRect(0, 0, 375, 100);
  const story = await createImageBitmap(await storyPicture(await card.convertToBlob()));
  // The height is 375 * 667 / 375 = 667, as the card is lower than that.
  expect([story.width, story.height]).toEqual([375, 667]);
  const drawn = new OffscreenCanvas(375, 667).getContext('2d')!;
  drawn.drawImage(story, 0, 0);
  const redAt = (y: number) => drawn.getImageData(180, y, 1, 1).data[0]!;
  // The card covers the rows from (667 - 100) / 2 = 283.5 to 383.5, so 285 and 380 lie just inside
  // its edges.
  expect([redAt(285), redAt(380)]).toEqual([200, 200]);
  expect(redAt(20)).toBeGreaterThan(20); // the background is darker
  expect(redAt(20)).toBeLessThan(190);
});
