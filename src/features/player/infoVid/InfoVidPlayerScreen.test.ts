/*
 * Opens the whole screen against the mock server, and plays lists of two videos by firing the
 * events of the `<video>` by hand. Each test goes through the list to the end, with the sheet in
 * between, then compares the saved history with what was played.
 */
import { act, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { infoVids } from '../../../../mock-server/data/catalogue/infoVids.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const [first, second] = infoVids.map(({ id, title }) =>
  InfoVidTile.make({ resourceId: id, infoVidId: id, title, duration: 60 }),
);

async function openPlayer(videos: readonly InfoVidTile[]) {
  const onComplete = vi.fn<() => void>();
  const onExit = vi.fn<() => void>();
  const extra = { videos, onComplete, onExit };
  const app = await renderScreen('infoVidPlayer', { extra }, { as: 'active-member' });
  return {
    ...app,
    onComplete,
    onExit,
    // The ids in the order in which the server got them, duplicates included.
    watched: () =>
      app.server.requests(endpoints.infoVidHistory).map(({ params }) => params['infoVidId']),
    /** Loads the video and plays it to the end. Fires `ended` twice, as some browsers do. */
    async playToEnd() {
      const video = await waitFor(() => {
        // Asks for a `src`, since the element may be there before its film is opened.
        const found = document.querySelector<HTMLVideoElement>('video[src]');
        expect(found).not.toBeNull();
        return found!;
      });
      // No real film is loaded here, so the length and size that a browser would read from it are
      // set by hand, before `loadedmetadata` announces them.
      Object.defineProperties(video, {
        duration: { value: 60 },
        videoWidth: { value: 1080 },
        videoHeight: { value: 1920 },
      });
      for (const event of ['loadedmetadata', 'playing', 'ended', 'ended'])
        act(() => void video.dispatchEvent(new Event(event)));
    },
  };
}

test('InfoVidPlayerScreen plays all videos, and saves each completed one once', async () => {
  const app = await openPlayer([first!, second!]);
  await app.playToEnd();
  await app.see('Up Next');
  await app.see(second!.title);
  await app.tap('Play Next');
  await app.playToEnd();
  await app.seePage('notFound');
  expect(app.watched()).toEqual([first!.infoVidId, second!.infoVidId]);
  expect(app.onComplete).toHaveBeenCalledOnce();
  expect(app.onExit).toHaveBeenCalledOnce();
});

test('InfoVidPlayerScreen plays a video twice if it is in the list twice in a row', async () => {
  // Both entries have the same id, so only the index tells them apart. If the player were kept for
  // an equal id, the second one would begin as completed.
  const app = await openPlayer([first!, first!]);
  await app.playToEnd();
  await app.tap('Play Next');
  await app.dontSee('Up Next');
  expect(app.onExit).not.toHaveBeenCalled();
  await app.playToEnd();
  await app.seePage('notFound');
  // Two plays give two entries, although the id is the same.
  expect(app.watched()).toHaveLength(2);
});
