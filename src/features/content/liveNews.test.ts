/*
 * Checks the status text of one encore class at moments around its start and end, plus variants
 * that must stay silent.
 */
import { expect, test } from 'vitest';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { LiveWorkout } from '#models/schedule/live.ts';
import { liveStatusText } from './liveNews.ts';

const encore = LiveWorkout.make({
  id: 'class',
  workoutId: 'legs',
  timelineId: '',
  url: '',
  ingestEndpoint: '',
  liveType: 'encore',
  utcScheduledAt: parseDateTime('2026-05-01T18:00:00Z')!,
  duration: 1_800,
});

// The class lasts 1,800 seconds, so it ends at 18:30:00, and that instant already counts as over.
// At 17:45:00 exactly 15 minutes are left, which is still too early.
test.each([
  ['17:45:00', encore, undefined],
  ['17:50:55', encore, 'Encore in 9:05'],
  ['17:59:59.500', encore, 'Encore Now'],
  ['18:29:59', encore, 'Encore Now'],
  ['18:30:00', encore, undefined],
  ['18:00:00', { ...encore, duration: undefined }, undefined],
  ['18:00:00', { ...encore, liveType: 'canceled' as const }, undefined],
])('liveStatusText at %s returns the state of the class', (time, live, news) => {
  expect(liveStatusText(live, parseDateTime(`2026-05-01T${time}Z`)!)).toBe(news);
});
