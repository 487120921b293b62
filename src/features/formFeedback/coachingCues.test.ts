/*
 * Pins down how raw feedback becomes a cue: decoding, choosing the most useful entries and placing
 * them in the video. The builders below supply complete defaults, so that each test states only
 * what it changes. Their defaults depend on each other, above all the repetition number and the
 * two timestamps.
 */
import { expect, test } from 'vitest';
import {
  compareTriggeredFeedback,
  SetRepOnTimeline,
  SetWithFeedbackMetadata,
} from '#models/activity/formFeedback.ts';
import type { Json, JsonObject } from '#models/kernel/json.ts';
import { cueOf } from './coachingCues.ts';
import { decodeTriggeredFeedbackEntry, mostUseful } from './triggeredFeedback.ts';

/**
 * `changes` go inside `triggeredFeedback`, `outside` beside it; both are spread last and so win
 * over the defaults.
 */
const feedback = (changes: JsonObject = {}, outside: JsonObject = {}): Json => ({
  triggeredFeedback: {
    id: 'f',
    userId: 'u',
    createdAt: '2026-01-01T10:00:05Z',
    triggeredAt: '2026-01-01T10:00:05Z',
    setActivityId: 's',
    movementId: 'm',
    triggerId: 't',
    repNumber: 2,
    sectionName: 'WorkoutSet',
    feedback: 'Stand tall',
    ...changes,
  },
  score: 0.5,
  ...outside,
});
const entry = (...given: Parameters<typeof feedback>) =>
  decodeTriggeredFeedbackEntry(feedback(...given));

test('decodeTriggeredFeedbackEntry reads the time, side and category if they exist', () => {
  const moment = { repMetaData: { timeInMs: 5_230, side: 'left' } };
  expect(entry(moment, { feedbackCategory: null, feedbackGroup: 'knees' })).toMatchObject({
    timeInMs: 5_230,
    side: 'left',
    feedbackCategory: 'knees',
  });
  // Sides match by exact case, so 'LEFT' gives none.
  const unknown = entry({ repMetaData: { timeInMs: 1, side: 'LEFT' } });
  expect([unknown.side, unknown.feedbackCategory]).toEqual([undefined, '']);
  expect(entry({ repMetaData: null }).timeInMs).toBeUndefined();
  expect(() => entry({ repNumber: 'two' })).toThrow('unexpected string');
});

test('mostUseful keeps one cue for each mistake and each rep, preferably with a time and a high score', () => {
  // Sorted, these are c, b, d, a (0.2), a (0.1). Then d falls out as c has taken rep 3, and the
  // second a as its mistake is already there.
  const entries = [
    feedback({ id: 'unsure', triggerId: 'a', repNumber: 1 }, { score: 0.2 }),
    feedback({ id: 'timed', triggerId: 'b', repMetaData: { timeInMs: 1 } }, { score: 0.5 }),
    feedback(
      { id: 'sure', triggerId: 'c', repMetaData: { timeInMs: 1 }, repNumber: 3 },
      { score: 0.9 },
    ),
    feedback({ id: 'same rep', triggerId: 'd', repNumber: 3 }),
    feedback({ id: 'same mistake', triggerId: 'a', repNumber: 4 }, { score: 0.1 }),
  ];
  const sorted = entries.toSorted(compareTriggeredFeedback).map(decodeTriggeredFeedbackEntry);
  expect(mostUseful(sorted).map(({ triggerId }) => triggerId)).toEqual(['c', 'b', 'a']);
});

/**
 * Recording starts five seconds before the default `triggeredAt`, hence the 5_000 in the last row
 * of the `cueOf` table.
 */
const metadata = (reps: readonly SetRepOnTimeline[]) =>
  SetWithFeedbackMetadata.make({
    blockNumber: 1,
    setNumber: 1,
    movementName: '',
    volume: 0,
    beginTimestampMs: 0,
    endTimestampTimeMs: 0,
    durationMs: 10_000,
    timeSyncOffsetMs: 0,
    videoRecordingStartTimeMs: Date.parse('2026-01-01T10:00:00Z'),
    reps,
    formFeedbacks: [],
  });
/**
 * Its number equals the default `repNumber`; otherwise `cueOf` would find no rep.
 */
const rep = SetRepOnTimeline.make({
  number: 2,
  presentationStartTimeMs: 2_500,
  presentationEndTimeMs: 5_000,
});

// A known time begins the cue 1_500 ms earlier: 4_000 gives 2_500. Without reps it ends 3_000 ms
// after its start, and the front view counts as rep 1. With neither reps nor time, 5_000 comes
// from the timestamps and the cue shows at 3_500.
test.each([
  { reps: [rep], time: 4_000, view: 'side', cue: [2, 2_500, 5_000, 2_500] },
  { reps: [rep], view: 'side', cue: [2, 2_500, 5_000, 2_500] },
  { reps: [], time: 4_000, view: 'side', cue: [2, 2_500, 5_500, 2_500] },
  { reps: [], time: 4_000, view: 'front', cue: [1, 2_500, 5_500, 2_500] },
  { reps: [], view: 'front', cue: [1, 5_000, 8_000, 3_500] },
] as const)('cueOf finds the part of the video for %o', ({ reps, view, cue, ...moment }) => {
  const time = 'time' in moment ? { repMetaData: { timeInMs: moment.time } } : {};
  const found = cueOf(entry(time), metadata(reps), view)!;
  expect([found.repNumber, found.startMs, found.endMs, found.showAtMs]).toEqual(cue);
});

// Once there are valid reps, a missing number isn't replaced by the time of the feedback.
test('cueOf returns undefined if the video does not show the rep', () => {
  expect(cueOf(entry({ repNumber: 7 }), metadata([rep]), 'front')).toBeUndefined();
});
