import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { runInLoad, startLoad } from '#api/request/load.ts';
import { isTransientError, reportNonServerError } from '#api/request/reportFailure.ts';
import { assertAllSucceeded, responsesIn } from '#api/request/response.ts';
import { onSessionEnd } from '#store/session.ts';

export interface Load<Result = unknown> {
  readonly busy: boolean;
  /** The error of the last load. Cleared when the next one starts. */
  readonly error?: unknown;
  /**
   * The return value of the load function. It stays during a reload, and is shown again on a later
   * visit if the server can't be reached. Most data is in the store instead.
   */
  readonly result?: Result | undefined;
  readonly reload: () => void;
}

/** An argument of a load function: usually an id. */
export type LoadArgument = string | number | boolean | readonly string[] | undefined;

/** The result of a load, and which load it was. */
interface Outcome<Result> {
  readonly key: string;
  readonly loadNumber: number;
  readonly result?: Result | undefined;
  readonly error?: unknown;
}

const resultOf = <Result>(key: string, last?: Outcome<Result>): Result | undefined =>
  last?.key === key ? last.result : undefined;

/** The last results of each load function, by arguments. API responses are in the store instead. */
let recentResults = new WeakMap<object, Map<string, unknown>>();
onSessionEnd(() => (recentResults = new WeakMap()));

/** Number of results to keep for each load function. One result can be a whole video. */
const MAX_RECENT_RESULTS = 5;

function remember(load: object, key: string, result: unknown): void {
  if (responsesIn(result).length > 0) return;
  const others = [...(recentResults.get(load) ?? [])].filter(([otherKey]) => otherKey !== key);
  recentResults.set(load, new Map([...others, [key, result] as const].slice(-MAX_RECENT_RESULTS)));
}

/**
 * Loads the data of a screen, and loads it again if an argument changes:
 * `useLoad(loadProgram, programId)`. The function may send several requests, or return a value of
 * its own. A load is canceled when an argument changes, the page closes or the session ends. This
 * aborts the reads that the function has sent before its first `await`. Later ones continue, and
 * their responses still go into the store.
 */
export function useLoad<Args extends readonly LoadArgument[], Result>(
  load: (...args: Args) => Promise<Result>,
  ...args: Args
): Load<Result> {
  const [loadNumber, setLoadNumber] = useState(0);
  const isReload = useRef(false);
  const [last, setLast] = useState<Outcome<Result>>();
  const key = JSON.stringify(args);
  const start = useEffectEvent(async () => assertAllSucceeded(await load(...args)));
  const rememberResult = useEffectEvent((result: Result) => remember(load, key, result));
  const recallResult = useEffectEvent(
    () => recentResults.get(load)?.get(key) as Result | undefined,
  );

  useEffect(() => {
    const scope = startLoad(isReload.current);
    const { signal, isCurrent, cancel } = scope;
    const finish = (outcome: Partial<Outcome<Result>>) => {
      if (isCurrent())
        setLast((previous) => ({
          result: resultOf(key, previous),
          ...outcome,
          key,
          loadNumber,
        }));
    };
    const loading = runInLoad(scope, start);
    isReload.current = false;
    loading.then(
      (result) => {
        if (signal.aborted) return finish({ error: signal.reason });
        rememberResult(result);
        finish({ result });
      },
      (error: unknown) => {
        if (!signal.aborted) reportNonServerError(error);
        const recentResult = isTransientError(error) ? recallResult() : undefined;
        finish(recentResult === undefined ? { error } : { error, result: recentResult });
      },
    );
    return cancel;
  }, [key, loadNumber]);

  const busy = last?.key !== key || last.loadNumber !== loadNumber;
  return {
    busy,
    error: busy ? undefined : last.error,
    result: resultOf(key, last),
    reload: () => {
      isReload.current = true;
      setLoadNumber((previous) => previous + 1);
    },
  };
}
