import type { Here } from '#design/screen/here.ts';
import { loadContentGroups } from './homeRequests.ts';

/** Shows what to do after a film, if there is something: then it answers true. */
export async function openContentGroups(here: Here, infoVidId: string): Promise<boolean> {
  const groups = await loadContentGroups(infoVidId).catch(() => []);
  if (!groups.some(({ tiles }) => tiles.length > 0)) return false;
  here.goTo('infoVidContentGroups', { infoVidId, fullScreenDialog: true });
  return true;
}
