import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import { mailbox } from '#models/kernel/mailbox.ts';

export interface Span {
  readonly name: string;
  readonly at: DateTime;
  readonly milliseconds: number;
}

export const spans = mailbox<Span>();

/** Measures a duration on members' phones: `const end = startSpan('loadAppData')`. */
export function startSpan(name: string): () => void {
  const at = now();
  const begun = performance.now();
  return () => spans.put({ name, at, milliseconds: performance.now() - begun });
}
