const MOST = 4;

let running = 0;
const waiting: (() => void)[] = [];

/** Lets a few go on at once and the others wait, so that a long list leaves room for what else is asked. */
export async function fewAtATime<T>(task: () => Promise<T>): Promise<T> {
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
