import type { TaskContext } from '#design/hooks/taskContext.ts';
import { loadContentGroups } from './homeRequests.ts';

/** Opens the workouts and programs that match a video. Returns false if there are none. */
export async function openContentGroups(context: TaskContext, infoVidId: string): Promise<boolean> {
  const groups = await loadContentGroups(infoVidId).catch(() => []);
  if (!groups.some(({ tiles }) => tiles.length > 0)) return false;
  context.goTo('infoVidContentGroups', { infoVidId, fullScreenDialog: true });
  return true;
}
