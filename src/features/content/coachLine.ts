import { commonTexts } from '#l10n/common.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';

/**
 * Returns the coach of a workout. A text of four or more words names several coaches, and is
 * returned unchanged. Undefined if no coach has this name.
 */
export function coachLine(
  name: string | undefined,
  coaches: Iterable<Coach> = [],
): string | undefined {
  if (name === undefined || name.trim().split(/\s+/).length >= 4) return name;
  const [first, second] = [...coaches].filter((coach) => coach.name === name);
  return second ? commonTexts.coach(name) : first && coachDisplayName(first);
}
