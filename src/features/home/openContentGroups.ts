import { goTo } from '#navigation/navigator.ts';
import { loadContentGroups } from './homeRequests.ts';

/** Shows what to do after a film, if there is something: then it answers true. */
export async function openContentGroups(infoVidId: string, visit: AbortSignal): Promise<boolean> {
  const groups = await loadContentGroups(infoVidId).catch(() => []);
  if (visit.aborted || !groups.some(({ tiles }) => tiles.length > 0)) return false;
  goTo('infoVidContentGroups', { infoVidId, fullScreenDialog: true });
  return true;
}
