import { randomUuid } from '#models/kernel/uuid.ts';

const TIME_LIMIT = 5_000;

/** Functions whose argument and result can be copied from one thread to another. */
type Tasks = Readonly<Record<string, (argument: never) => unknown>>;

type Call = readonly [id: string, task: string, argument: never];
type Answer = readonly [id: string, result: unknown, failure?: unknown];

interface Waiting {
  readonly resolve: (result: never) => void;
  readonly reject: (failure: unknown) => void;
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
 * A thread for heavy work, started by its first task and kept. If it dies, the tasks under way fail
 * and the next one starts it anew.
 * `const images = backgroundWorker<typeof tasks>(() => new Worker(new URL('./images.worker.ts', import.meta.url), { type: 'module' }));`
 */
export function backgroundWorker<T extends Tasks>(start: () => Worker) {
  const waiting = new Map<string, Waiting>();
  let worker: Worker | undefined;

  function take({ data: [id, result, failure] }: MessageEvent<Answer>): void {
    const call = waiting.get(id);
    waiting.delete(id);
    if (failure === undefined) call?.resolve(result as never);
    else call?.reject(failure);
  }

  function fail({ message }: ErrorEvent): void {
    worker?.terminate();
    worker = undefined;
    for (const { reject } of waiting.values()) reject(new Error(message || 'The worker has died'));
    waiting.clear();
  }

  function running(): Worker {
    if (worker) return worker;
    worker = start();
    worker.addEventListener('message', take);
    worker.addEventListener('error', fail);
    return worker;
  }

  return {
    call: <Name extends keyof T & string>(task: Name, argument: Parameters<T[Name]>[0]) =>
      new Promise<Awaited<ReturnType<T[Name]>>>((resolve, reject) => {
        const id = randomUuid();
        running().postMessage([id, task, argument]);
        waiting.set(id, { resolve, reject });
      }),
  };
}
