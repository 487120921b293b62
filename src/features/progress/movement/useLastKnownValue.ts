import { useState } from 'react';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import type { Load } from '#design/hooks/useLoad.ts';
import { usePageOnTop } from '#navigation/pageContext.ts';

/**
 * Returns a value from the store, which only holds the data of one movement. If a page above this
 * one has replaced it, keeps returning the last value, and reloads when the member returns.
 */
export function useLastKnownValue<Value>(
  current: Value | undefined,
  { reload }: Pick<Load, 'reload'>,
): Value | undefined {
  const [last, setLast] = useState(current);
  if (current !== undefined && current !== last) setLast(current);
  const isGone = current === undefined && last !== undefined;
  useEffectWhen(usePageOnTop() && isGone, reload);
  return current ?? last;
}
