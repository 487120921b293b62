import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { browseTexts } from '#l10n/browse.ts';
import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { InfoVid } from '#models/catalogue/infoVid.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import type { TrainingType } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { openInfoVideoPlayer } from './openTileContent.ts';

type SelectIntro = (state: AppState) => InfoVid | undefined;

function play(intro: InfoVid | undefined): void {
  if (!intro) return showAppSnackBar(browseTexts.failedToLoadPreview);
  const { id: infoVidId, assetId, title, trainingTypeIds } = intro;
  const tile = { resourceId: '', infoVidId, assetId, title, duration: 1, trainingTypeIds };
  openInfoVideoPlayer([InfoVidTile.make(tile)], { showOnlyRewindButtons: true });
}

async function loadAndPlay(
  infoVidId: string,
  query: Readonly<Record<string, string>>,
  select: SelectIntro,
): Promise<void> {
  const answer = await withProgressOrBack(() =>
    apiRequest(endpoints.infoVid, { params: { infoVidId }, query }),
  );
  if (answer) play(selectFromStore(select));
}

/** Lets a coach introduce themselves. */
export const previewCoachIntro = ({ id, infoVidId = '' }: Coach): void =>
  runWhenOnline(
    () => void loadAndPlay(infoVidId, { coachId: id }, (state) => state.coachInfoVids?.get(id)),
  );

/** Shows what a kind of training is about. */
export function previewTrainingType({ id, infoVidId }: TrainingType): void {
  const select: SelectIntro = (state) => state.trainingTypeInfoVids?.get(id);
  const known = selectFromStore(select);
  if (known) play(known);
  else runWhenOnline(() => void loadAndPlay(infoVidId, { trainingTypeId: id }, select));
}
