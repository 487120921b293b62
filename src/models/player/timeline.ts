/*
 * Reads a timeline from JSON into a form that the player can walk through in order, and calculates
 * where its video ends. `TimelineFull` takes over the plain record and replaces only `read`, so
 * sorting and filtering happen there and not when a timeline is written.
 */
import { integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { RecordKind, Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { Section, Timing } from './section.ts';
import { compareSections } from './sectionOrder.ts';
import type { TimeFraction } from './timeFraction.ts';
import { addTimes, subtractTimes } from './timeFraction.ts';

const timelineFullFields = {
  id: text,
  workoutId: optional(text),
  infoVidId: optional(text),
  movementId: optional(text),
  approximateDuration: optional(integer),
  audioTimings: optional(list(Timing)),
  videoTimings: optional(list(Timing)),
  sections: optional(list(Section)),
  mediaIds: optional(list(text)),
  masterPlaylistUrl: optional(text),
};
export interface TimelineFull extends Shape<typeof timelineFullFields> {}
const timeline = record<TimelineFull>('TimelineFull', timelineFullFields);

/**
 * A workout or video for the phone's player. `read` sorts the sections, and drops those with an
 * unknown name.
 */
export const TimelineFull: RecordKind<TimelineFull> = {
  ...timeline,
  read(json) {
    const read = timeline.read(json);
    const known = (read.sections ?? []).filter(({ name }) => name !== 'unknown');
    // After `read`, `sections` is a list even if the JSON has none. `toSorted` returns a new list.
    return { ...read, sections: known.toSorted(compareSections) };
  },
};

/** Returns the time at which the video ends. */
export function timelineLength({ videoTimings }: TimelineFull): TimeFraction | undefined {
  const last = videoTimings?.at(-1);
  // An entry inserted at 10 that plays from 2 to 5 ends at 10 + (5 - 2) = 13. Without video
  // timings, the result is undefined.
  return last && addTimes(last.insertion, subtractTimes(last.end, last.start));
}
