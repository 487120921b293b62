import { sleep } from '#host/timeouts.ts';
import { currentSession } from '#store/session.ts';

const A_MOMENT = 300;

/** Waits for a task, but at least 300 ms, so that its spinner doesn't flicker. */
export async function withMinimumDuration<Result>(task: Promise<Result>): Promise<Result> {
  const [result] = await Promise.all([task, sleep(A_MOMENT, currentSession())]);
  return result;
}
