const MOST = 4;

let running = 0;
const waiting: (() => void)[] = [];

/**
 * Runs at most four tasks at the same time, so that a long list of images doesn't block other
 * requests.
 */
export async function limitConcurrency<T>(task: () => Promise<T>): Promise<T> {
  if (running < MOST) running += 1;
  else await new Promise<void>((begin) => waiting.push(begin));
  try {
    return await task();
  } finally {
    const begin = waiting.shift();
    if (begin) begin();
    else running -= 1;
  }
}
