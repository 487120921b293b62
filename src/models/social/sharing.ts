import { list, map } from '../kernel/collections.ts';
import { bool, integer, nullable, opaque, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, optional, record } from '../kernel/record.ts';
import { WorkoutHistory } from '../activity/workoutHistory.ts';
import { Workout } from '../catalogue/workout.ts';
import { Size } from '../player/timeline.ts';

const sharingRecordFields = {
  id: optional(text),
  sharerUserId: optional(text),
  parentWorkoutId: optional(text),
  workoutSnapshotId: optional(text),
  workoutSnapshotHash: optional(text),
  deepLinkUrl: optional(text),
  workoutSnapshot: optional(Workout),
};
export interface SharingRecord extends Shape<typeof sharingRecordFields> {}
export const SharingRecord = record<SharingRecord>('SharingRecord', sharingRecordFields);

const shareContentFields = {
  title: initially(text, ''),
  cards: list(opaque()),
  layoutName: optional(text),
  sharedProperties: optional(map(text, text)),
  screenProperties: optional(map(text, nullable(text))),
  fileNameFor: optional(opaque<(...args: never[]) => unknown>('callback')),
  shareTitle: initially(text, ''),
  initialIndex: initially(integer, 0),
  storySize: optional(Size),
  openSharePanelAtStart: initially(bool, false),
  storiesAllowed: initially(bool, true),
  selfieWorkout: optional(WorkoutHistory),
  themeOverride: optional(opaque()),
};
export interface ShareContent extends Shape<typeof shareContentFields> {}
export const ShareContent = record<
  ShareContent,
  'title' | 'shareTitle' | 'initialIndex' | 'openSharePanelAtStart' | 'storiesAllowed'
>('ShareContent', shareContentFields);

const imageSpecFields = {
  assetId: text,
  width: real,
  height: real,
};
export interface ImageSpec extends Shape<typeof imageSpecFields> {}
export const ImageSpec = record<ImageSpec>('ImageSpec', imageSpecFields);
