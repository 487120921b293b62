import { randomUuid } from '#models/kernel/uuid.ts';
import { withTimeout } from './timeouts.ts';

const TIME_LIMIT_MS = 5_000;
/**
 * Timeout for responses of the worker. It reports tasks that exceed `TIME_LIMIT_MS` itself, so a
 * longer silence means that it hasn't started.
 */
const MAX_SILENCE_MS = TIME_LIMIT_MS + 1_000;

/** Functions that run in a worker. Their arguments and results must be cloneable. */
type Tasks = Readonly<Record<string, (argument: never) => unknown>>;

type Call = readonly [id: string, task: string, argument: never];
type TaskResult = readonly [id: string, result: unknown, failure?: unknown];

interface PendingCall {
  readonly resolve: (result: never) => void;
  readonly reject: (failure: unknown) => void;
  /** Runs the task on the main thread, if the worker has failed. */
  readonly runOnMainThread: () => void;
}

/** Runs the tasks that the page sends. Call it in the worker's own file: `handleTasks(tasks)`. */
export function handleTasks(tasks: Tasks): void {
  addEventListener('message', async ({ data: [id, task, argument] }: MessageEvent<Call>) => {
    const respond = (...rest: [result: unknown, failure?: unknown]) =>
      postMessage([id, ...rest] satisfies TaskResult);
    try {
      const result = Promise.resolve(tasks[task]!(argument));
      respond(await withTimeout(result, TIME_LIMIT_MS, `${task} took too long`));
    } catch (failure) {
      respond(undefined, failure);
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
  const pending = new Map<string, PendingCall>();
  let worker: Worker | undefined;

  function receive({ data: [id, result, failure] }: MessageEvent<TaskResult>): void {
    const call = pending.get(id);
    pending.delete(id);
    if (failure === undefined) call?.resolve(result as never);
    else call?.reject(failure);
  }

  function discardWorker(): void {
    worker?.terminate();
    worker = undefined;
    const unfinished = [...pending.values()];
    pending.clear();
    for (const { runOnMainThread } of unfinished) runOnMainThread();
  }

  function startWorker(): Worker {
    const newWorker = start();
    newWorker.addEventListener('message', receive);
    newWorker.addEventListener('error', discardWorker);
    return newWorker;
  }

  return {
    call: <Name extends keyof T & string>(task: Name, argument: Parameters<T[Name]>[0]) =>
      new Promise<Awaited<ReturnType<T[Name]>>>((resolve, reject) => {
        const runOnMainThread = () => {
          const result = loadTasks().then((tasks) => tasks[task]!(argument));
          resolve(result as Promise<Awaited<ReturnType<T[Name]>>>);
        };
        try {
          worker ??= startWorker();
        } catch {
          return runOnMainThread(); // some browsers don't allow workers
        }
        const id = randomUuid();
        worker.postMessage([id, task, argument]);
        pending.set(id, { resolve, reject, runOnMainThread });
        setTimeout(() => pending.has(id) && discardWorker(), MAX_SILENCE_MS);
      }),
  };
}
