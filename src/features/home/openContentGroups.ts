import type { Here } from '#design/screen/here.ts';
import { loadContentGroups } from './homeRequests.ts';

/** Opens the workouts and programs that match a video. Returns false if there are none. */
export async function openContentGroups(here: Here, infoVidId: string): Promise<boolean> {
  const groups = await loadContentGroups(infoVidId).catch(() => []);
  if (!groups.some(({ tiles }) => tiles.length > 0)) return false;
  here.goTo('infoVidContentGroups', { infoVidId, fullScreenDialog: true });
  return true;
}
