import { commonTexts } from '#l10n/common.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';

/** Who led a workout. A long text names several; a name that nobody has is none. */
export function coachLine(
  name: string | undefined,
  coaches: Iterable<Coach> = [],
): string | undefined {
  if (name === undefined || name.trim().split(/\s+/).length >= 4) return name;
  const [first, second] = [...coaches].filter((coach) => coach.name === name);
  return second ? commonTexts.coach(name) : first && coachDisplayName(first);
}
