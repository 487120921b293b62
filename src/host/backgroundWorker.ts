import { randomUuid } from '#models/kernel/uuid.ts';

const TIME_LIMIT = 5_000;
/**
 * Timeout for responses of the worker. It reports tasks that exceed `TIME_LIMIT` itself, so a
 * longer silence means that it hasn't started.
 */
const MAX_SILENCE = TIME_LIMIT + 1_000;

/** Functions that run in a worker. Their arguments and results must be cloneable. */
type Tasks = Readonly<Record<string, (argument: never) => unknown>>;

type Call = readonly [id: string, task: string, argument: never];
type Answer = readonly [id: string, result: unknown, failure?: unknown];

interface Waiting {
  readonly resolve: (result: never) => void;
  readonly reject: (failure: unknown) => void;
  /** Runs the task on the main thread, if the worker has failed. */
  readonly doHere: () => void;
}

/** Runs the tasks that the page sends. Call it in the worker's own file: `answerTasks(tasks)`. */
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
 * Creates a web worker for heavy tasks. It starts with the first task and keeps running. If it
 * can't start, crashes or doesn't respond, its pending tasks run on the main thread, and the next
 * task starts a new worker.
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
          return doHere(); // some browsers don't allow workers
        }
        const id = randomUuid();
        worker.postMessage([id, task, argument]);
        waiting.set(id, { resolve, reject, doHere });
        setTimeout(() => waiting.has(id) && bury(), MAX_SILENCE);
      }),
  };
}
