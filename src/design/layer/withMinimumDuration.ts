import { sleep } from '#host/timeouts.ts';
import { currentSession } from '#store/session.ts';

const MINIMUM_MS = 300;

/** Waits for a task, but at least 300 ms, so that its spinner doesn't flicker. */
export async function withMinimumDuration<Result>(task: Promise<Result>): Promise<Result> {
  const [result] = await Promise.all([task, sleep(MINIMUM_MS, currentSession())]);
  return result;
}
