import type { Duration } from '#models/kernel/dateTime.ts';
import { microseconds } from '#models/kernel/dateTime.ts';
import type { Section, SectionName } from '#models/player/section.ts';
import type { TimeFraction } from '#models/player/timeFraction.ts';
import { compareTimeFractions, timeInMicroseconds } from '#models/player/timeFraction.ts';
import { nearestFrame } from '../video/sections.ts';

type Sections = readonly Section[] | undefined;

/** Returns the latest section with this name that has started at this time. */
const latestBefore = (sections: Sections, time: TimeFraction, name: SectionName) =>
  sections?.findLast(
    (section) => section.name === name && compareTimeFractions(section.start, time) <= 0,
  );

/** Returns the start of the next chapter. */
export function nextChapter(sections: Sections, position: Duration): Duration | undefined {
  const current = latestBefore(sections, nearestFrame(position), 'nextButton');
  return current && timeInMicroseconds(current.end);
}

/** Returns the start of the previous chapter, or 0 if there is none. */
export function previousChapter(sections: Sections, position: Duration): Duration {
  const current = latestBefore(sections, nearestFrame(position), 'prevButton');
  const previous = current && latestBefore(sections, current.start, 'nextButton');
  return previous ? timeInMicroseconds(previous.start) : microseconds(0);
}
