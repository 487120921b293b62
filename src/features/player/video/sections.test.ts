/*
 * Checks how positions of a video become frames, active sections and reported changes. One tracker
 * serves the tests of playing and jumping. It keeps no position of its own, because each step
 * takes the previous value and returns the next, so the tests can't affect each other.
 */
import { expect, test } from 'vitest';
import type { Duration } from '#models/kernel/dateTime.ts';
import { microseconds, seconds } from '#models/kernel/dateTime.ts';
import type { SectionName } from '#models/player/section.ts';
import { Section, Timing } from '#models/player/section.ts';
import { timeFraction, zeroTime } from '#models/player/timeFraction.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import {
  captionAt,
  initialPlayerSections,
  nearestFrame,
  sectionChanges,
  trackSections,
} from './sections.ts';

/**
 * Counts in milliseconds, because `BigInt` throws on a fraction: 4.5 s becomes 4500/1000.
 */
const at = (second: number) => timeFraction(BigInt(second * 1_000), 1_000n);
const section = (id: string, from: number, to: number, name: SectionName = 'durationGoal') =>
  Section.make({ id, name, start: at(from), end: at(to) });
/**
 * The clip plays from its own start, so its end is its length, and `insertion` places it on the
 * timeline.
 */
const piece = (id: string, from: number, to: number) =>
  Timing.make({ id, mediaId: '', start: zeroTime, end: at(to - from), insertion: at(from) });

/**
 * Covers the special cases: `inner` overlaps `long`, `next` starts on the frame time where `long`
 * ends, and 12 to 14 s is a gap. `mark` and `backwards` don't end after they start, so they count
 * as instant.
 */
const timeline = TimelineFull.make({
  id: 't',
  videoTimings: [piece('film', 0, 20)],
  sections: [
    section('long', 0, 10),
    section('inner', 5, 8),
    section('mark', 3, 3, 'countdownSound'),
    section('next', 10, 12),
    section('backwards', 15, 14),
  ],
});
const tracker = trackSections(timeline);

/**
 * The ticks for each second have an empty id, so they appear as `timer`.
 */
const names = (sections: readonly Section[]) => sections.map(({ id, name }) => id || name);
const play = (...positions: readonly number[]) =>
  positions.reduce(
    (value, second) => tracker.playTo(seconds(second), value),
    tracker.jumpTo(0 as Duration),
  );

// Half a frame is about 16,683.3 µs, so 16,683 rounds down to frame 0 and 16,684 up to frame 1.
// Two hours are frame 215,784, and 215,784 × 1,001 = 215,999,784.
test.each([
  [1_000_000, 30_030n],
  [16_683, 0n],
  [16_684, 1_001n],
  [7_200_000_000, 215_999_784n],
])('nearestFrame rounds %d µs to a frame', (position, numerator) => {
  expect(nearestFrame(microseconds(position)).numerator).toBe(numerator);
});

// `instant` holds only what the last step passed: after 6 and then 9, `mark` is gone. From 4 to 9,
// `inner` starts and ends in one step, so it is never active. Stepping back from 6 to 5.9 passes
// no events and returns the old value.
test.each([
  { played: [], active: ['long'], instant: [] },
  { played: [6], active: ['long', 'inner'], instant: ['mark', 'timer'] },
  { played: [6, 9], active: ['long'], instant: ['timer'] },
  { played: [4, 9], active: ['long'], instant: ['timer'] },
  { played: [9.9, 10.01], active: ['next'], instant: ['timer'] },
  { played: [6, 5.9], active: ['long', 'inner'], instant: ['mark', 'timer'] },
  { played: [13], active: [], instant: ['mark', 'timer'] },
  { played: [16], active: [], instant: ['mark', 'backwards', 'timer'] },
])(
  'trackSections finds the active and passed sections after playing to $played s',
  ({ played, active, instant }) => {
    const value = play(...played);
    expect(names(value.active)).toEqual(active);
    // A step can pass several ticks, so duplicates and order are ignored.
    expect([...new Set(names(value.instant))].toSorted()).toEqual(instant.toSorted());
  },
);

test('trackSections returns the same value until a section starts or ends', () => {
  const value = play(6);
  expect(tracker.playTo(seconds(6.9), value)).toBe(value);
});

test.each([
  [0, 1],
  [4.5, 5],
  [9.5, 10],
  [21, undefined],
])('nextChange after %d s returns %s', (second, next) => {
  // The ticks count as changes too, so after 4.5 s the next one is at 5 s.
  const change = tracker.nextChange(tracker.jumpTo(seconds(second)));
  expect(change && change / seconds(1)).toBe(next);
});

test.each([0, 6, 9, 11, 13])('jumpTo %d s finds the same active sections as playing', (second) => {
  const jumped = tracker.jumpTo(seconds(second));
  expect(jumped.active).toEqual(play(second).active);
  expect(jumped.timelinePosition).toEqual(nearestFrame(seconds(second)));
});

test.each([
  ['from section to section', { from: play(9), to: play(9, 11), reported: ['-', 'next'] }],
  ['after a jump', { from: play(1), to: tracker.jumpTo(seconds(11)), reported: ['-', 'next'] }],
  ['into a gap', { from: play(11), to: tracker.jumpTo(seconds(13)), reported: ['-'] }],
  ['within a section', { from: play(1), to: play(1, 2), reported: [] }],
  ['at the start', { from: initialPlayerSections, to: play(1), reported: ['long'] }],
])(
  'sectionChanges reports the end of a section before the start of the next: %s',
  (_, { from, to, reported }) => {
    const changes = sectionChanges('durationGoal', from, to);
    expect(changes.map((change) => change?.id ?? '-')).toEqual(reported);
  },
);

test('sectionChanges reports a section without a duration once', () => {
  expect(names(sectionChanges('countdownSound', play(1), play(1, 3.1)) as Section[])).toEqual([
    'mark',
  ]);
  // The step to 4.1 s replaces `instant` with the tick at 4 s, so `mark` isn't reported again.
  expect(sectionChanges('countdownSound', play(3.1), play(3.1, 4.1))).toEqual([]);
});

// Both ends are included, so the caption still shows at exactly 4 s.
test.each([
  [1, undefined],
  [2, 'first'],
  [4, 'first'],
  [5, undefined],
])('captionAt %d s returns %s', (second, id) => {
  const spoken = TimelineFull.make({ id: 't', audioTimings: [piece('first', 2, 4)] });
  expect(captionAt(spoken, at(second))?.id).toBe(id);
});
