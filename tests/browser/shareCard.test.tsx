import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { SharePage } from '#features/sharing/parts/SharePage.tsx';

test('a card waits for its picture, but not for one that can’t be had', async () => {
  let refuse = () => {};
  const asked = vi.fn<() => Promise<Response>>(
    () => new Promise((resolve) => (refuse = () => resolve(new Response('', { status: 404 })))),
  );
  vi.stubGlobal('fetch', asked);
  const onPicture = vi.fn<(picture: Promise<Blob>) => void>();
  const size = { width: 320, height: 320 };
  const card = { content: <AssetImage assetId="lost" /> };
  render(<SharePage at={0} isCurrent isNarrow={false} {...{ card, size, onPicture }} />);
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  expect(onPicture).not.toHaveBeenCalled();
  refuse();
  await vi.waitFor(() => expect(onPicture).toHaveBeenCalledOnce());
});
