/*
 * Measures named durations and puts each into a buffered channel when its end function is called.
 */
import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';

export interface Span {
  readonly name: string;
  readonly at: DateTime;
  readonly milliseconds: number;
}

export const spans = createBufferedChannel<Span>();

/** Measures a duration on members' phones: `const end = startSpan('loadAppData')`. */
export function startSpan(name: string): () => void {
  // Tells when the span began. The duration uses `performance.now()` instead, because changes to
  // the system clock don't affect it.
  const at = now();
  const startedAt = performance.now();
  return () => spans.put({ name, at, milliseconds: performance.now() - startedAt });
}
