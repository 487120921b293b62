/*
 * Plays the introduction video of a coach or a training type. Both entry points supply a selector
 * that finds the video in the store. Training types play at once if the video is already there;
 * coaches always go through a request first. After loading, the same selector picks the video to
 * play.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { unlockAutoplay } from '#host/unlockAutoplay.ts';
import { browseTexts } from '#l10n/browse.ts';
import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { InfoVid } from '#models/catalogue/infoVid.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import type { TrainingType } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { openInfoVideoPlayer } from './openTileContent.ts';

type SelectIntro = (state: AppState) => InfoVid | undefined;

function play({ id: infoVidId, assetId, title, trainingTypeIds }: InfoVid): void {
  const tile = { resourceId: '', infoVidId, assetId, title, duration: 1, trainingTypeIds };
  openInfoVideoPlayer([InfoVidTile.make(tile)], { showOnlyRewindButtons: true });
}

function loadAndPlay(
  infoVidId: string,
  query: Readonly<Record<string, string>>,
  select: SelectIntro,
): void {
  // Has to run before the request: browsers tie permission to play to a recent user gesture, which
  // can lapse while the response is awaited.
  unlockAutoplay();
  const failure = browseTexts.failedToLoadPreview;
  const run = async (context: TaskContext) => {
    // The return value is ignored and the video is read from the store afterwards, so `select`
    // must point to the entry that this request fills.
    await context.load(() => apiRequest(endpoints.infoVid, { params: { infoVidId }, query }));
    const intro = selectFromStore(select);
    // A request that succeeds without yielding a video shows the same message as one that fails.
    if (!intro) throw new UserFacingError(failure);
    context.go(() => play(intro));
  };
  runWhenOnline(() => void runTask(run, { failure }));
}

/** Plays the video in which a coach introduces themselves. */
export const previewCoachIntro = ({ id, infoVidId = '' }: Coach): void =>
  loadAndPlay(infoVidId, { coachId: id }, (state) => state.coachInfoVids?.get(id));

/** Plays the introduction to a type of training. */
export function previewTrainingType({ id, infoVidId }: TrainingType): void {
  // Serves twice: to look for a loaded video now, and to find it after the request.
  const select: SelectIntro = (state) => state.trainingTypeInfoVids?.get(id);
  const known = selectFromStore(select);
  if (known) play(known);
  else loadAndPlay(infoVidId, { trainingTypeId: id }, select);
}
