import { randomUuid } from '#models/kernel/uuid.ts';

const TIME_LIMIT = 5_000;
/** A thread says by itself when a task takes too long: one that says nothing has not even started. */
const LONGEST_SILENCE = TIME_LIMIT + 1_000;

/** Functions whose argument and result can be copied from one thread to another. */
type Tasks = Readonly<Record<string, (argument: never) => unknown>>;

type Call = readonly [id: string, task: string, argument: never];
type Answer = readonly [id: string, result: unknown, failure?: unknown];

interface Waiting {
  readonly resolve: (result: never) => void;
  readonly reject: (failure: unknown) => void;
  /** For when the thread has died. */
  readonly doHere: () => void;
}

/** What a worker's own file does: `answerTasks(tasks)`. */
export function answerTasks(tasks: Tasks): void {
  addEventListener('message', async ({ data: [id, task, argument] }: MessageEvent<Call>) => {
    const answer = (...rest: [result: unknown, failure?: unknown]) =>
      postMessage([id, ...rest] satisfies Answer);
    const isLate = new Promise((_resolve, reject) => {
      setTimeout(() => reject(new Error(`${task} took too long`)), TIME_LIMIT);
    });
    try {
      answer(await Promise.race([tasks[task]!(argument), isLate]));
    } catch (failure) {
      answer(undefined, failure);
    }
  });
}

/**
 * A thread for heavy work, started by its first task and kept. If it can't start, dies or falls silent,
 * its tasks are done on the page's own thread, and the next one starts it anew.
 *
 *     const images = backgroundWorker(
 *       () => new Worker(new URL('./images.worker.ts', import.meta.url), { type: 'module' }),
 *       async () => (await import('./imageTasks.ts')).tasks,
 *     );
 */
export function backgroundWorker<T extends Tasks>(
  start: () => Worker,
  loadTasks: () => Promise<T>,
) {
  const waiting = new Map<string, Waiting>();
  let worker: Worker | undefined;

  function take({ data: [id, result, failure] }: MessageEvent<Answer>): void {
    const call = waiting.get(id);
    waiting.delete(id);
    if (failure === undefined) call?.resolve(result as never);
    else call?.reject(failure);
  }

  function bury(): void {
    worker?.terminate();
    worker = undefined;
    const left = [...waiting.values()];
    waiting.clear();
    for (const { doHere } of left) doHere();
  }

  function startAnew(): Worker {
    const fresh = start();
    fresh.addEventListener('message', take);
    fresh.addEventListener('error', bury);
    return fresh;
  }

  return {
    call: <Name extends keyof T & string>(task: Name, argument: Parameters<T[Name]>[0]) =>
      new Promise<Awaited<ReturnType<T[Name]>>>((resolve, reject) => {
        const doHere = () => {
          const result = loadTasks().then((tasks) => tasks[task]!(argument));
          resolve(result as Promise<Awaited<ReturnType<T[Name]>>>);
        };
        try {
          worker ??= startAnew();
        } catch {
          return doHere(); // some browsers forbid it
        }
        const id = randomUuid();
        worker.postMessage([id, task, argument]);
        waiting.set(id, { resolve, reject, doHere });
        setTimeout(() => waiting.has(id) && bury(), LONGEST_SILENCE);
      }),
  };
}
