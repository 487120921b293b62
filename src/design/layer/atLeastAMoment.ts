import { wait } from '#host/wait.ts';
import { currentSession } from '#store/session.ts';

const A_MOMENT = 300;

/** Lets a dialog show that something happens: a spinner that is gone at once only flickers. */
export async function atLeastAMoment<Result>(task: Promise<Result>): Promise<Result> {
  const [result] = await Promise.all([task, wait(A_MOMENT, currentSession())]);
  return result;
}
