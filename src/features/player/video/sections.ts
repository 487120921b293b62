import type { Duration } from '#models/kernel/dateTime.ts';
import type { TimelinePlayerValue } from '#models/player/playback.ts';
import type { SectionName, Timing } from '#models/player/section.ts';
import { Section } from '#models/player/section.ts';
import type { SectionEvent } from '#models/player/sectionOrder.ts';
import { compareSectionEvents, sectionEventTime } from '#models/player/sectionOrder.ts';
import type { TimeFraction } from '#models/player/timeFraction.ts';
import {
  addTimes,
  compareTimeFractions,
  multiplyTime,
  subtractTimes,
  timeFraction,
  timeInMicroseconds,
  zeroTime,
} from '#models/player/timeFraction.ts';
import type { TimelineFull } from '#models/player/timeline.ts';
import { timelineLength } from '#models/player/timeline.ts';

const FRAME = timeFraction(1_001n, 30_000n);
const FRAME_MICROSECONDS = 1_001_000_000 / 30_000;

/**
 * Rounds a position to the nearest frame. Sections start and end on frames, so rounded times
 * compare exactly.
 */
export const nearestFrame = (position: Duration): TimeFraction =>
  multiplyTime(FRAME, Math.round(position / FRAME_MICROSECONDS));

const isBefore = (one: TimeFraction, other: TimeFraction): boolean =>
  compareTimeFractions(one, other) < 0;

/**
 * True if the section has a duration. The others are events that happen when the video passes them.
 */
const lasts = ({ start, end }: Section): boolean => isBefore(start, end);

/** Creates an event for each second, so the position is updated at least once a second. */
function secondsOf(timeline: TimelineFull): readonly SectionEvent[] {
  const { numerator, denominator } = timelineLength(timeline) ?? zeroTime;
  const tick = (second: number) => {
    const time = timeFraction(BigInt(second), 1n);
    return Section.make({ id: '', name: 'timer', start: time, end: time });
  };
  const count = Number(numerator / denominator);
  const ticks = Array.from({ length: count }, (_, second) => tick(second));
  return [
    ...ticks.map((section) => ({ section, isStart: true })),
    { section: tick(count), isStart: false },
  ];
}

export const initialPlayerSections: TimelinePlayerValue = {
  timelinePosition: zeroTime,
  active: [],
  instant: [],
};

/** Returns functions that find the active sections of a timeline at a position of the video. */
export function trackSections(timeline: TimelineFull) {
  const sections = timeline.sections ?? [];
  const events = [
    ...sections.map((section) => ({ section, isStart: true })),
    ...sections.filter(lasts).map((section) => ({ section, isStart: false })),
    ...secondsOf(timeline),
  ].toSorted(compareSectionEvents);

  /**
   * Returns the number of events up to this time. Uses a binary search, because it runs on each
   * frame with thousands of events.
   */
  function countUntil(time: TimeFraction): number {
    let [low, high] = [0, events.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (isBefore(time, sectionEventTime(events[middle]!))) high = middle;
      else low = middle + 1;
    }
    return low;
  }

  return {
    /** Returns the sections that are active at a position after a jump. */
    jumpTo(position: Duration): TimelinePlayerValue {
      const time = nearestFrame(position);
      const active = events
        .slice(0, countUntil(time))
        .filter(({ section, isStart }) => isStart && isBefore(time, section.end))
        .map(({ section }) => section);
      return { timelinePosition: time, active, instant: [] };
    },
    /**
     * Returns the sections that are active at a position after playing on. Returns the same object
     * if nothing has changed.
     */
    playTo(position: Duration, value: TimelinePlayerValue): TimelinePlayerValue {
      const time = nearestFrame(position);
      const passed = events.slice(countUntil(value.timelinePosition), countUntil(time));
      if (passed.length === 0) return value;
      const started = passed.filter(({ isStart }) => isStart).map(({ section }) => section);
      const ended = new Set(passed.filter(({ isStart }) => !isStart).map(({ section }) => section));
      return {
        timelinePosition: time,
        active: [...value.active, ...started.filter(lasts)].filter(
          (section) => !ended.has(section),
        ),
        instant: started.filter((section) => !lasts(section)),
      };
    },
    /** Returns the time at which the active sections change next. */
    nextChange({ timelinePosition }: TimelinePlayerValue): Duration | undefined {
      const next = events[countUntil(timelinePosition)];
      return next && timeInMicroseconds(sectionEventTime(next));
    },
  };
}

export const firstActiveSection = (
  { active }: TimelinePlayerValue,
  name: SectionName,
): Section | undefined => active.find((section) => section.name === name);

/**
 * Lists the changes between two positions for sections with this name: undefined for the end of a
 * section, and then each section that has started.
 */
export function sectionChanges(
  name: SectionName,
  before: TimelinePlayerValue,
  after: TimelinePlayerValue,
): readonly (Section | undefined)[] {
  const latest = ({ active }: TimelinePlayerValue) =>
    active.findLast((section) => section.name === name);
  const [last, next] = [latest(before), latest(after)];
  return [
    ...(last && last !== next ? [undefined] : []),
    ...(next && last !== next ? [next] : []),
    ...after.instant.filter((section) => section.name === name),
  ];
}

/** Returns the audio clip at this time, which contains the caption. */
export const captionAt = (
  { audioTimings = [] }: TimelineFull,
  time: TimeFraction,
): Timing | undefined =>
  audioTimings.find(
    ({ insertion, start, end }) =>
      !isBefore(time, insertion) && !isBefore(addTimes(insertion, subtractTimes(end, start)), time),
  );
