/*
 * Checks which entries the tile menu offers, and in which order, by comparing the labels alone.
 * Each case supplies the fields that matter for one tile, which becomes the sole tile of a day. No
 * action is run, so a wrong destination would go unnoticed here.
 */
import { expect, test } from 'vitest';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { ContentTile, TileWorkoutSummaryData } from '#models/catalogue/tile.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import { todayTileMenu } from './todayTileMenu.ts';

/**
 * Both the status and the enrollment ID are needed: without either one, the items for editing and
 * leaving the program disappear.
 */
const started = ProgramWorkoutsData.make({
  programId: 'p',
  programEnrollmentId: 'e',
  programEnrollmentStatus: 'started',
});
const workoutSummaryData = TileWorkoutSummaryData.make({ workoutActivityId: 'a' });

test.each<[what: string, tile: Partial<ContentTile> & Pick<ContentTile, 'type'>, labels: string[]]>(
  [
    [
      'a completed workout of a program',
      { type: 'programWorkoutSummary', workoutSummaryData, programWorkoutsData: started },
      [
        'Edit Program Schedule',
        'View Workout Summary',
        'View Workout Details',
        'View Program Details',
        'View Program Summary',
        'View Full Schedule',
        'Leave Program',
      ],
    ],
    ['a scheduled workout', { type: 'workout' }, ['View Workout Details', 'View Full Schedule']],
    [
      'a completed daily lift',
      { type: 'dailyLiftWorkoutSummary', workoutSummaryData },
      ['View Workout Summary', 'View Full Schedule'],
    ],
    [
      'a workout without a page',
      { type: 'workout', workoutId: freeLiftWorkoutId },
      ['View Full Schedule'],
    ],
  ],
)('todayTileMenu has the right items for %s', (_what, tile, labels) => {
  // The case is spread last, so its own `workoutId` replaces 'w'. The default matters because a
  // tile without a workout ID counts as having no details page.
  const day = DailySchedule.make({
    dateString: '2026-12-30',
    tiles: [ContentTile.make({ workoutId: 'w', ...tile })],
  });
  expect(todayTileMenu(day, 0, 'me').map(({ label }) => label)).toEqual(labels);
});
