import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { SharePage } from '#features/sharing/parts/SharePage.tsx';
import { storyPicture } from '#features/sharing/parts/storyPicture.ts';

type Answer = (file: BodyInit | null, status?: number) => void;

/** Asks for pictures, each of which waits for its answer. */
function playPictures(): readonly Answer[] {
  const answers: Answer[] = [];
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('/assets/')
      ? new Promise((resolve) =>
          answers.push((file, status = 200) => resolve(new Response(file, { status }))),
        )
      : fetch(url, init),
  );
  return answers;
}

/** Shows a card that is all picture, and tells of what is drawn of it. */
function showCard(assetId: string) {
  const onPicture = vi.fn<(picture: Promise<Blob>) => void>();
  const size = { width: 320, height: 320 };
  const card = { content: <AssetImage assetId={assetId} /> };
  render(
    <SharePage at={0} isCurrent isNarrow={false} failures={0} {...{ card, size, onPicture }} />,
  );
  return onPicture;
}

test('a card waits for its picture, but not for one that can’t be had', async () => {
  const answers = playPictures();
  const onPicture = showCard('lost');
  await expect.poll(() => answers).toHaveLength(1);
  expect(onPicture).not.toHaveBeenCalled();
  answers[0]!(null, 404);
  await expect.poll(() => onPicture).toHaveBeenCalledOnce();
});

test('a card is drawn with its own cut of a picture, not with one that stands in for it', async () => {
  const answers = playPictures();
  const ground = new OffscreenCanvas(2, 1);
  ground.getContext('2d');
  const picture = await ground.convertToBlob();
  const page = render(<AssetImage assetId="squat" size={{ width: 400, height: 225 }} />);
  await expect.poll(() => answers).toHaveLength(1);
  answers[0]!(picture);
  await expect.poll(() => page.container.querySelector('img')!.naturalWidth).toBe(2);

  const onPicture = showCard('squat');
  await expect.poll(() => answers).toHaveLength(2);
  expect(onPicture).not.toHaveBeenCalled();
  answers[1]!(picture);
  await expect.poll(() => onPicture).toHaveBeenCalledOnce();
});

test('in a story, a card stands in the middle of its own colour', async () => {
  const card = new OffscreenCanvas(375, 100);
  const context = card.getContext('2d')!;
  context.fillStyle = 'rgb(200 0 0)';
  context.fillRect(0, 0, 375, 100);
  const story = await createImageBitmap(await storyPicture(await card.convertToBlob()));
  expect([story.width, story.height]).toEqual([375, 667]);
  const drawn = new OffscreenCanvas(375, 667).getContext('2d')!;
  drawn.drawImage(story, 0, 0);
  const redAt = (y: number) => drawn.getImageData(180, y, 1, 1).data[0]!;
  expect([redAt(285), redAt(380)]).toEqual([200, 200]);
  expect(redAt(20)).toBeGreaterThan(20); // shaded
  expect(redAt(20)).toBeLessThan(190);
});
