import type { ReactNode } from 'react';
import type { WorkoutHistory } from '../activity/workoutHistory.ts';
import { Workout } from '../catalogue/workout.ts';
import { text } from '../kernel/kinds.ts';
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
  /** Under which the cloud keeps it until the member has seen it. */
  readonly uploadId?: string | undefined;
}

/** A page of the share screen, and the picture that is made of it. */
export interface ShareCard {
  readonly content: ReactNode;
  /** What it shows, if that can be put on a photo. */
  readonly achievement?: UserAchievement;
  /** One that is there already, to be shared in place of the content. */
  readonly picture?: Blob | undefined;
}

/** What the share screen shows. */
export interface ShareContent {
  readonly title?: string;
  /** The pages of the carousel. */
  readonly cards: readonly ShareCard[];
  readonly layoutName?: string | undefined;
  /** Go with every analytics event of a share. */
  readonly sharedProperties?: Readonly<Record<string, string>> | undefined;
  readonly screenProperties?: Readonly<Record<string, string | undefined>> | undefined;
  /** The name of a card's picture; without it "image.png". */
  readonly fileNameFor?: ((cardIndex: number) => string) | undefined;
  readonly shareTitle?: string;
  readonly initialIndex?: number;
  /** Of each card, and of the picture for a story. */
  readonly storySize?: Size | undefined;
  readonly openSharePanelAtStart?: boolean;
  /** Unless false, the member can post to Instagram and Facebook Stories. */
  readonly storiesAllowed?: boolean;
  /** The workout under which the member may take a selfie. */
  readonly selfieWorkout?: WorkoutHistory | undefined;
  readonly theme?: 'dark' | 'light' | undefined;
}
