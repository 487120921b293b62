const MOST = 4;
/** Of what the member doesn't see yet: it leaves room for what comes into sight next. */
const MOST_AHEAD = 1;

interface Waiting {
  readonly begin: () => void;
  /** From what the member sees, where 0 is in sight. */
  readonly distance: () => number;
}

let running = 0;
const waiting: Waiting[] = [];

function beginNearest(): void {
  const distances = waiting.map(({ distance }) => distance());
  const nearest = Math.min(...distances);
  if (waiting.length === 0 || running >= (nearest === 0 ? MOST : MOST_AHEAD)) return;
  running += 1;
  const [next] = waiting.splice(distances.indexOf(nearest), 1);
  next!.begin();
  beginNearest();
}

/**
 * Lets a few go on at once and the others wait, so that a long list leaves room for what else is asked. The
 * nearest comes first, wherever the member has scrolled meanwhile.
 */
export async function fewAtATime<T>(task: () => Promise<T>, distance: () => number): Promise<T> {
  await new Promise<void>((begin) => {
    waiting.push({ begin, distance });
    beginNearest();
  });
  try {
    return await task();
  } finally {
    running -= 1;
    beginNearest();
  }
}
