import { wait } from '#host/wait.ts';
import { currentSession } from '#store/session.ts';

const A_MOMENT = 300;

/** Waits for a task, but at least 300 ms, so that its spinner doesn't flicker. */
export async function atLeastAMoment<Result>(task: Promise<Result>): Promise<Result> {
  const [result] = await Promise.all([task, wait(A_MOMENT, currentSession())]);
  return result;
}
