import { useState } from 'react';
import type { Load } from '#design/screen/useLoad.ts';
import { useWhen } from '#design/screen/useWhen.ts';
import { usePageOnTop } from '#navigation/pageLife.ts';

/**
 * What the store tells of a movement. It holds one movement at a time: while another page is open, this one
 * shows what it knew, and asks again once the member is back.
 */
export function useStillKnown<Value>(
  present: Value | undefined,
  { reload }: Pick<Load, 'reload'>,
): Value | undefined {
  const [last, keep] = useState(present);
  if (present !== undefined && present !== last) keep(present);
  const isGone = present === undefined && last !== undefined;
  useWhen(usePageOnTop() && isGone, reload);
  return present ?? last;
}
