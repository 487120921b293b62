/*
 * Tests what needs a real browser: cached files on disk, video playback, pointer gestures and the
 * timing of renders. Before each test, a sample member signs in and the clip cache is emptied, so
 * that a request or a file can be traced to the test itself. The helpers load a workout through
 * the API, read its filmed sets from the store and mount the player without the page around it.
 * Cache writes run in the background, so tests call makeRoom, which queues behind them on the same
 * lock, before they look at the files.
 */
import '#design/theme/theme.css';
import { act, fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { flushSync } from 'react-dom';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Coverable } from '#design/screen/Coverable.tsx';
import { signInWithPassword } from '#features/account/signIn.ts';
import { ClipPlayer } from '#features/formFeedback/player/ClipPlayer.tsx';
import { CueSheet } from '#features/formFeedback/player/CueSheet.tsx';
import { temporaryFiles } from '#host/temporaryFiles.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { selectFromStore } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';
import type { ClipId } from './clipFiles.ts';
import { forgetClipFiles, loadClipFile, makeRoom } from './clipFiles.ts';
import type { LoadedClip, RecordedClipSet } from './loadSetClipFeedback.ts';
import { loadSetClipFeedback } from './loadSetClipFeedback.ts';
import { clipsOfSet, deleteSetClips, loadWorkoutClips, selectSetVideos } from './setClips.ts';
import '#app/middleware/effects.ts';

const userId = 'active-member';

/** Returns the id of the latest or an earlier workout, and the ids of its filmed sets. */
async function findFilmedSets(workoutsBefore = 0) {
  // The response isn't used directly: the request fills the store, from which the next line reads
  // the workouts.
  await apiRequest(endpoints.workoutSummaries, { params: { userId } });
  const done = selectFromStore((state) => state.workoutHistories)!;
  // Counts back among the workouts of the program: 0 is the latest, 1 the one before it. Going
  // past the last one throws.
  const { id } = done.filter((one) => one.isInProgram)[workoutsBefore]!;
  // Has to finish first, because the lines below read the sets and their videos from the store.
  await loadWorkoutClips(userId, id, true);
  const sets = selectFromStore((state) => state.workoutActivityData)!.get(id)!.workoutSetActivity;
  const filmed = sets.filter(
    (set) => clipsOfSet(selectFromStore(selectSetVideos), set.id).length > 0,
  );
  return { id, setIds: filmed.map((set) => set.id) };
}

beforeEach(async () => {
  await signInWithPassword(`${userId}@wexal.test`, 'wexal-sample');
  // Without arguments this deletes all cached clips. A file left by an earlier test would hide a
  // request that the next one expects.
  await forgetClipFiles();
});

test('a clip file is cached until it is deleted or newer files need its space, unless it is incomplete', async () => {
  const { setIds } = await findFilmedSets();
  const clips = setIds.map((id): ClipId => ({ view: 'front', uploadId: `${id}-front` }));
  const [first, second] = [clips[0]!, clips[1]!];
  const ask = vi.spyOn(window, 'fetch');
  // Tells whether a clip had to be fetched. False means that it came from the cache.
  const asksFor = async (clip: ClipId): Promise<boolean> => {
    ask.mockClear();
    await loadClipFile(clip, 'film');
    return ask.mock.calls.length > 0;
  };

  // The body has 4 bytes but announces 8, so isWhole rejects it and nothing is cached. The reply
  // holds for one request; the next load gets the real file.
  ask.mockResolvedValueOnce(
    new Response('half', { headers: { 'Content-Type': 'video/mp4', 'Content-Length': '8' } }),
  );
  await expect(loadClipFile(first, 'film')).rejects.toThrow('incomplete');
  const { size } = await loadClipFile(first, 'film');
  expect(size).toBeGreaterThan(3_000_000);
  await makeRoom(); // waits until the file is written
  expect(await asksFor(first)).toBe(false);

  await loadClipFile(second, 'film');
  // Leaves space for one film but not for two. If both have 4,000,000 bytes, the limit is
  // 5,000,000: the newer file leaves 1,000,000, and the older one brings the rest to -3,000,000
  // and is deleted.
  await makeRoom(size + 1_000_000);
  expect(await asksFor(second)).toBe(false);
  // The upload id itself ends in "-front". From a name such as "x-front-front-film.mp4",
  // forgetClipFiles removes just the last view and part, which gives back "x-front".
  await forgetClipFiles([second.uploadId]);
  // Both need a request now, for different reasons: the second clip was deleted by its id, the
  // first one to make room.
  expect([await asksFor(second), await asksFor(first)]).toEqual([true, true]);

  // Gives the first clip a second file next to its film, to prove that deleting the set removes
  // every part.
  await loadClipFile(first, 'thumbnail');
  await makeRoom();
  await deleteSetClips([setIds[0]!]);
  const left = await temporaryFiles('clips').names();
  expect(left.filter((name) => name.startsWith(first.uploadId))).toEqual([]);
});

test('a log-out deletes all clip files, and discards those that are still loading', async () => {
  const { setIds } = await findFilmedSets();
  const [first, second] = setIds.map((id): ClipId => ({ view: 'front', uploadId: `${id}-front` }));
  const names = () => temporaryFiles('clips').names();
  await loadClipFile(first!, 'film');
  await makeRoom(); // waits until the file is written
  expect(await names()).toHaveLength(1);
  // Isn't awaited, so the log-out comes while this file is still loading. The load may fail or
  // succeed; what counts is that nothing stays in the cache.
  const late = loadClipFile(second!, 'film').catch(() => {});
  endSession();
  await late;
  // endSession doesn't wait until the files are deleted, so the test polls.
  await expect.poll(names).toEqual([]);
});

const playerOf = (set: RecordedClipSet, clip: LoadedClip, onRetry = () => {}) => (
  <div
    style={{ display: 'flex', height: 800, containerType: 'inline-size', containerName: 'page' }}
  >
    <ClipPlayer
      set={set}
      clip={clip}
      start={{ isPlaying: true, isLooping: false }}
      isIntroduced
      fromWhere={undefined}
      onClipChosen={() => {}}
      onRetry={onRetry}
    />
  </div>
);
const play = (...given: Parameters<typeof playerOf>) => render(playerOf(...given));

test('a damaged clip shows an error and a button to load it again', async () => {
  const { id, setIds } = await findFilmedSets();
  const set = await loadSetClipFeedback(userId, id, setIds[0]!);
  const retry = vi.fn<() => void>();
  // Has the type of a video but contains plain text, so the browser can't decode it.
  const video = new Blob(['no film'], { type: 'video/mp4' });
  const { findByRole } = play(set, { ...set.clips[0]!, video }, retry);
  expect(await findByRole('alert')).toHaveTextContent('Failed to load data');
  fireEvent.click(await findByRole('button', { name: 'Try Again' }));
  expect(retry).toHaveBeenCalledOnce();
});

/** Returns the latest filmed set with a mistake that can be drawn. Not every workout has one. */
async function findMistake(workoutsBefore = 0): Promise<RecordedClipSet> {
  const { id, setIds } = await findFilmedSets(workoutsBefore);
  const sets = await Promise.all(setIds.map((one) => loadSetClipFeedback(userId, id, one)));
  const set = sets.find(({ coachingCues }) => coachingCues.some(({ overlay }) => overlay));
  // Tries the next older workout until a set has a cue with an overlay. If there is none,
  // findFilmedSets throws when the workouts run out.
  return set ?? findMistake(workoutsBefore + 1);
}

test('a clip pauses to show a mistake and then continues, even if the member seeks meanwhile', async () => {
  const set = await findMistake();
  const { findByLabelText } = play(set, set.clips[0]!);
  const video = () => document.querySelector('video')!;
  const rings = () =>
    document.querySelectorAll('svg circle[r="16"], svg circle[r="24"], line').length;
  // A pause alone isn't enough, since the video is also paused before it starts. The drawing has
  // to be visible too. The long timeout allows for playback in real time up to the mistake.
  const standsStill = () =>
    expect.poll(() => video().paused && rings() > 0, { timeout: 25_000 }).toBe(true);
  await expect.poll(() => video()?.currentTime, { timeout: 15_000 }).toBeGreaterThan(0);
  await standsStill();
  const { currentTime } = video();
  // Nobody taps here: the time can only pass the stop if the player continues by itself.
  await expect.poll(() => video().currentTime, { timeout: 15_000 }).toBeGreaterThan(currentTime);

  const slider = await findByLabelText('Progress');
  // The slider counts in milliseconds, the video in seconds. A stop at 4 s gives 4 * 1,000 - 1,000
  // = 3,000, one second before the mistake, so the clip must stop there again.
  fireEvent.change(slider, { target: { value: currentTime * 1_000 - 1_000 } });
  await standsStill();
  vi.spyOn(slider.parentElement!, 'setPointerCapture').mockReturnValue(); // there is no real finger
  const finger = { isPrimary: true, pointerId: 1 };
  // Drags while the clip stands still at the mistake. It must stay paused as long as the finger is
  // down, and play on after the release.
  fireEvent.pointerDown(slider, { ...finger, clientX: 100 });
  fireEvent.pointerMove(slider, { ...finger, clientX: 90 });
  expect(video().paused).toBe(true);
  fireEvent.pointerUp(slider, finger);
  await expect.poll(() => video().paused, { timeout: 15_000 }).toBe(false);
}, 60_000);

test('a long swipe opens or closes a coaching cue, and a short one leaves it open', async () => {
  const cue = { text: 'Stand tall', repNumber: 1, startMs: 0, endMs: 0, showAtMs: 0 };
  const movement = { id: 'squat', name: 'Squat' } as Movement;
  // CueSheet doesn't keep its own open state. It reports a turn, and this wrapper flips the state,
  // as a parent has to.
  function Sheet() {
    const [isOpen, open] = useState(false);
    return (
      <CueSheet
        cue={{ ...cue, overlay: undefined }}
        movement={movement}
        isExpanded={isOpen}
        onTurned={() => open(!isOpen)}
      />
    );
  }
  const { getByText } = render(<Sheet />);
  const card = getByText('Stand tall').closest('button')!;
  const isOpenAfterPull = async (by: number) => {
    const at = (clientY: number) => ({ clientY, isPrimary: true, pointerId: 1 });
    vi.spyOn(card, 'setPointerCapture').mockReturnValue(); // there is no real finger
    fireEvent.pointerDown(card, at(500));
    await new Promise((resolve) => setTimeout(resolve, 400)); // slower than a flick
    fireEvent.pointerMove(card, at(500 + by / 2));
    fireEvent.pointerMove(card, at(500 + by));
    fireEvent.pointerUp(card, at(500 + by));
    fireEvent.click(card); // a mouse also clicks
    // Gives React time to render the new state before it is read from the button.
    await new Promise((resolve) => setTimeout(resolve, 20));
    return card.ariaExpanded;
  };
  // A negative distance is a pull upwards. 110 pixels up open the card, 60 down are too short to
  // close it, and 110 down do. If the click after the pull also counted, the card would turn
  // twice.
  expect(await isOpenAfterPull(-110)).toBe('true');
  expect(await isOpenAfterPull(60)).toBe('true');
  expect(await isOpenAfterPull(110)).toBe('false');
});

test('a clip continues to play when the page above it closes immediately', async () => {
  const { id, setIds } = await findFilmedSets();
  const set = await loadSetClipFeedback(userId, id, setIds[0]!);
  const player = playerOf(set, set.clips[0]!);
  const { rerender } = render(<Coverable isOnTop>{player}</Coverable>);
  const video = () => document.querySelector('video')!;
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0);
  act(() => {
    // flushSync commits the covered state at once. Without it, act would batch both renders, and
    // the player would not notice that it had been covered.
    flushSync(() => rerender(<Coverable isOnTop={false}>{player}</Coverable>));
    expect(video().paused).toBe(true);
    flushSync(() => rerender(<Coverable isOnTop>{player}</Coverable>));
  });
  // Playback resumes asynchronously after the page is uncovered, so the paused state is polled.
  await expect.poll(() => video().paused).toBe(false);
});
