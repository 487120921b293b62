import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { SharePage } from '#features/sharing/parts/SharePage.tsx';
import { storyPicture } from '#features/sharing/parts/storyPicture.ts';

test('a card waits for its picture, but not for one that can’t be had', async () => {
  let refuse = () => {};
  const asked = vi.fn<() => Promise<Response>>(
    () => new Promise((resolve) => (refuse = () => resolve(new Response('', { status: 404 })))),
  );
  vi.stubGlobal('fetch', asked);
  const onPicture = vi.fn<(picture: Promise<Blob>) => void>();
  const size = { width: 320, height: 320 };
  const card = { content: <AssetImage assetId="lost" /> };
  render(
    <SharePage at={0} isCurrent isNarrow={false} failures={0} {...{ card, size, onPicture }} />,
  );
  await expect.poll(() => asked).toHaveBeenCalled();
  expect(onPicture).not.toHaveBeenCalled();
  refuse();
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
