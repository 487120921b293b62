import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { checked, responsesIn } from '#api/request/answer.ts';
import { beginLoad, loadFor } from '#api/request/load.ts';
import { isServersConcern, reportNonServerError } from '#api/request/reportFailure.ts';
import { onSessionEnd } from '#store/session.ts';

export interface Load<Result = unknown> {
  readonly busy: boolean;
  /** Why the last load failed, until the next begins. */
  readonly error?: unknown;
  /**
   * What the load function gave; it stays during a reload, and does for a later visit without a connection.
   * Most answers are in the store instead.
   */
  readonly result?: Result | undefined;
  readonly reload: () => void;
}

/** What a load may depend on: usually the ids of what it loads. */
export type LoadArgument = string | number | boolean | readonly string[] | undefined;

/** How a load ended, and which it was. */
interface Outcome<Result> {
  readonly key: string;
  readonly turn: number;
  readonly result?: Result | undefined;
  readonly error?: unknown;
}

const resultOf = <Result>(key: string, last?: Outcome<Result>): Result | undefined =>
  last?.key === key ? last.result : undefined;

/** What each load function gave last for its arguments; what the cloud's answers tell is in the store. */
let given = new WeakMap<object, Map<string, unknown>>();
onSessionEnd(() => (given = new WeakMap()));

/** So many of each load: a result may be a whole film. */
const MOST_GIVEN = 5;

function remember(load: object, key: string, result: unknown): void {
  if (responsesIn(result).length > 0) return;
  const others = [...(given.get(load) ?? [])].filter(([other]) => other !== key);
  given.set(load, new Map([...others, [key, result] as const].slice(-MOST_GIVEN)));
}

/**
 * Loads what a screen shows, again when an argument changes: `useLoad(loadProgram, programId)`. The
 * function sends one request or several, or gives a value of its own. A load that is no longer wanted,
 * since an argument has changed or the page or the session has ended, leaves the store as it is.
 */
export function useLoad<Args extends readonly LoadArgument[], Result>(
  load: (...args: Args) => Promise<Result>,
  ...args: Args
): Load<Result> {
  const [turn, setTurn] = useState(0);
  const isReload = useRef(false);
  const [last, setLast] = useState<Outcome<Result>>();
  const key = JSON.stringify(args);
  const begin = useEffectEvent(async () => checked(await load(...args)));
  const keep = useEffectEvent((result: Result) => remember(load, key, result));
  const recall = useEffectEvent(() => given.get(load)?.get(key) as Result | undefined);

  useEffect(() => {
    const { signal, isWanted, giveUp } = beginLoad();
    const end = (outcome: Partial<Outcome<Result>>) => {
      if (isWanted())
        setLast((before) => ({ result: resultOf(key, before), ...outcome, key, turn }));
    };
    const answer = loadFor({ signal, isReload: isReload.current }, begin);
    isReload.current = false;
    answer.then(
      (result) => {
        if (signal.aborted) return end({ error: signal.reason });
        keep(result);
        end({ result });
      },
      (error: unknown) => {
        if (!signal.aborted) reportNonServerError(error);
        const known = isServersConcern(error) ? recall() : undefined;
        end(known === undefined ? { error } : { error, result: known });
      },
    );
    return giveUp;
  }, [key, turn]);

  const busy = last?.key !== key || last.turn !== turn;
  return {
    busy,
    error: busy ? undefined : last.error,
    result: resultOf(key, last),
    reload: () => {
      isReload.current = true;
      setTurn((before) => before + 1);
    },
  };
}
