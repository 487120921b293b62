/*
 * Checks how a tile becomes the content of a card, above all how its type changes the title, the
 * live mark and the minutes.
 */
import { expect, test } from 'vitest';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { contentTileToContentCard } from './contentTileToContentCard.ts';

/**
 * Without live workouts or training types, the result depends on the tile alone.
 */
const nothingKnown = { liveWorkouts: undefined, trainingTypes: undefined };
const cardOf = (tile: Partial<ContentTile> & Pick<ContentTile, 'type'>) =>
  contentTileToContentCard(ContentTile.make({ title: 'Push Day', ...tile }), nothingKnown);

test('contentTileToContentCard uses the program’s name as the title of its workouts', () => {
  const programWorkoutsData = ProgramWorkoutsData.make({ programName: 'Three Strong Weeks' });
  const card = cardOf({ type: 'programWorkout', programWorkoutsData });
  expect(card).toMatchObject({ title: 'Three Strong Weeks', subtitle: 'Push Day' });
});

// Both tiles have the same start time, so only the type can make the difference.
test('contentTileToContentCard does not mark a scheduled workout as a live class', () => {
  const utcScheduledAt = parseDateTime('2026-12-30T19:00:00Z');
  expect(cardOf({ type: 'workout', utcScheduledAt }).liveClass).toBeUndefined();
  expect(cardOf({ type: 'liveWorkout', utcScheduledAt }).liveClass?.startsAt).toBe(utcScheduledAt);
});

// 90 seconds are 1.5 minutes, which become 2. Both summaries are completed, yet only
// `workoutSummary` loses its minutes, so the type decides and not `completed` alone.
test.each([
  { type: 'workout', completed: false, minutes: 2 },
  { type: 'workoutSummary', completed: true, minutes: undefined },
  { type: 'dailyLiftWorkoutSummary', completed: true, minutes: 2 },
] as const)(
  'contentTileToContentCard returns $minutes minutes for 90 seconds of $type',
  ({ type, completed, minutes }) => {
    expect(cardOf({ type, completed, duration: 90 }).minutes).toBe(minutes);
  },
);
