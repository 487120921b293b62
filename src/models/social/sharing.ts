import type { ReactNode } from 'react';
import type { WorkoutHistory } from '../activity/workoutHistory.ts';
import { Workout } from '../catalogue/workout.ts';
import { text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { UserAchievement } from '../progress/achievements.ts';
import type { Size } from '../size.ts';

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

/** A photo of the member after a workout, taken by the trainer or by this phone. */
export interface Selfie {
  readonly photo: Blob;
  /** The id under which the server stores the photo until the member has seen it. */
  readonly uploadId?: string | undefined;
}

/** A page of the share screen, which is shared as an image. */
export interface ShareCard {
  readonly content: ReactNode;
  /** The achievement on the card, if it can also be put on a photo. */
  readonly achievement?: UserAchievement;
  /** An existing image, which is shared in place of the content. */
  readonly picture?: Blob | undefined;
}

/** The content of the share screen. */
export interface ShareContent {
  readonly title?: string;
  /** The pages of the carousel. */
  readonly cards: readonly ShareCard[];
  readonly layoutName?: string | undefined;
  /** Properties of all analytics events about the share. */
  readonly sharedProperties?: Readonly<Record<string, string>> | undefined;
  readonly screenProperties?: Readonly<Record<string, string | undefined>> | undefined;
  /** Returns the file name of a card's image. Defaults to "image.png". */
  readonly fileNameFor?: ((cardIndex: number) => string) | undefined;
  readonly shareTitle?: string;
  readonly initialIndex?: number;
  /** Size of each card and its image. Defaults to a square. */
  readonly storySize?: Size | undefined;
  readonly openSharePanelAtStart?: boolean;
  /** True if the member can post to Instagram and Facebook Stories. Defaults to true. */
  readonly storiesAllowed?: boolean;
  /** The workout for which the member can take a selfie. */
  readonly selfieWorkout?: WorkoutHistory | undefined;
  readonly theme?: 'dark' | 'light' | undefined;
}
