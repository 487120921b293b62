import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import type { ClipId } from '#features/formFeedback/clips/clipFiles.ts';
import { forgetClipFiles, loadClipFile, makeRoom } from '#features/formFeedback/clips/clipFiles.ts';
import { loadSetClipFeedback } from '#features/formFeedback/clips/loadSetClipFeedback.ts';
import { ClipPlayer } from '#features/formFeedback/clips/player/ClipPlayer.tsx';
import { clipsOfSet, loadWorkoutClips } from '#features/formFeedback/clips/setClips.ts';
import { selectFromStore } from '#store/appStore.ts';

const userId = 'active-member';

/** The latest workout, and its sets that were filmed. */
async function findFilmedSets() {
  await apiRequest(endpoints.workoutSummaries, { params: { userId } });
  const { id } = selectFromStore((state) => state.workoutHistories)!.find(
    (one) => one.isInProgram,
  )!;
  await loadWorkoutClips(userId, id, true);
  const sets = selectFromStore((state) => state.workoutActivityData)!.get(id)!.workoutSetActivity;
  const filmed = sets.filter((set) => selectFromStore((state) => clipsOfSet(state, set.id).length));
  return { id, setIds: filmed.map((set) => set.id) };
}

beforeEach(async () => {
  await signInWithPassword(`${userId}@wexal.test`, 'wexal-sample');
  await forgetClipFiles();
});

test('a film is kept until it is deleted, or newer ones need its room; half a film is not', async () => {
  const { setIds } = await findFilmedSets();
  const clips = setIds.map((id): ClipId => ({ view: 'front', uploadId: `${id}-front` }));
  const [first, second] = [clips[0]!, clips[1]!];
  const ask = vi.spyOn(window, 'fetch');
  const asksFor = async (clip: ClipId): Promise<boolean> => {
    ask.mockClear();
    await loadClipFile(clip, 'film');
    return ask.mock.calls.length > 0;
  };

  ask.mockResolvedValueOnce(
    new Response('half', { headers: { 'Content-Type': 'video/mp4', 'Content-Length': '8' } }),
  );
  await expect(loadClipFile(first, 'film')).rejects.toThrow('cut off');
  const { size } = await loadClipFile(first, 'film');
  expect(size).toBeGreaterThan(3_000_000);
  await makeRoom(); // by then it is written
  expect(await asksFor(first)).toBe(false);

  await loadClipFile(second, 'film');
  await makeRoom(size + 1_000_000);
  expect(await asksFor(second)).toBe(false);
  await forgetClipFiles([second.uploadId]);
  expect([await asksFor(second), await asksFor(first)]).toEqual([true, true]);
});

test('a film stands still to show a mistake, and goes on', async () => {
  const { id, setIds } = await findFilmedSets();
  const sets = await Promise.all(setIds.map((one) => loadSetClipFeedback(userId, id, one)));
  const set = sets.find(({ coachingCues }) => coachingCues.some(({ overlay }) => overlay))!;
  render(
    <div
      style={{ display: 'flex', height: 800, containerType: 'inline-size', containerName: 'page' }}
    >
      <ClipPlayer
        set={set}
        clip={set.clips[0]!}
        startsPlaying
        isIntroduced
        fromWhere={undefined}
        onClipChosen={() => {}}
        onRetry={() => {}}
      />
    </div>,
  );
  const video = () => document.querySelector('video')!;
  const rings = () =>
    document.querySelectorAll('svg circle[r="16"], svg circle[r="24"], line').length;
  await expect.poll(() => video()?.currentTime, { timeout: 5_000 }).toBeGreaterThan(0);
  await expect.poll(() => video().paused && rings() > 0, { timeout: 9_000 }).toBe(true);
  const { currentTime } = video();
  await expect.poll(() => video().currentTime, { timeout: 6_000 }).toBeGreaterThan(currentTime);
}, 30_000);
