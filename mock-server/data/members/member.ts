import type { UserFeatureGroup } from '#models/account/app.ts';
import type { Order, Subscriber, Subscription } from '#models/account/membership.ts';
import type {
  Capability,
  DBNotificationSettings,
  UserReminderSettings,
  UserSettings,
} from '#models/account/settings.ts';
import type { TermsOfServiceRecord } from '#models/account/terms.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import type { HeartRates } from '#models/activity/heartRate.ts';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { WorkoutActivitySkeleton } from '#models/activity/workoutActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { WorkoutGeneratorParams } from '#models/builder/generator.ts';
import type { Favorite } from '#models/catalogue/favorite.ts';
import type { WeekDays } from '#models/catalogue/program.ts';
import type { ProgramSubscriptionStatus } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { HealthKitExternalWorkout } from '#models/devices/health.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import type { WorkoutSignUp } from '#models/schedule/live.ts';
import type { Permissions, SocialSettings } from '#models/social/member.ts';

interface Account {
  password: string;
  userInfo: UserInfo;
  hasPhoto: boolean;
  settings: UserSettings;
  featureGroups: readonly UserFeatureGroup[];
  capability: Capability;
  reminders: UserReminderSettings | undefined;
  /** Notification settings of each phone, by push id. */
  readonly devices: Map<string, DBNotificationSettings>;
  signedTerms: readonly TermsOfServiceRecord[];
  subscriber: Subscriber | undefined;
  subscriptions: readonly Subscription[];
  orders: readonly Order[];
  hasStrava: boolean;
  musicToken: string | undefined;
}

/** A program that a member has joined. Its completed workouts are in the member's history. */
export interface Enrollment {
  readonly id: string;
  readonly programId: string;
  readonly startedAt: DateTime;
  readonly status: ProgramSubscriptionStatus;
  readonly endedAt?: DateTime;
  /** The weekdays with workouts. Undefined until the member has chosen them. */
  readonly cadence?: WeekDays | undefined;
  /** The selected level and duration of an adjustable program. */
  readonly adjustment: readonly string[];
}

/** A workout that a member has scheduled. */
export interface Plan {
  readonly signUp: WorkoutSignUp;
  /** Set for workouts of a program. */
  readonly programWorkoutId?: string;
}

interface Training {
  /** Strength relative to an average member, who has 1. */
  strength: number;
  /** Newest first. */
  history: readonly WorkoutHistory[];
  externalActivities: readonly HealthKitExternalWorkout[];
  /** Only achievements that don't result from workouts. */
  achievements: readonly UserAchievement[];
  /** Newest last. */
  enrollments: readonly Enrollment[];
  /** True until the member dismisses the invitation to a program. */
  joinProgramInvited: boolean;
  plans: readonly Plan[];
  customWorkouts: readonly Workout[];
  /** Parameters of generated workouts, by their movements. */
  readonly generatorWishes: Map<string, WorkoutGeneratorParams>;
  /** The workout that is generated for today. */
  dailyLift: Workout | undefined;
  /** The day on which the member joined the new members' challenge. */
  challengeSince: string | undefined;
}

/**
 * A workout that a phone sends in several requests. It is added to the history when it is complete.
 */
export interface Recording {
  readonly skeleton: WorkoutActivitySkeleton;
  readonly sets: readonly WorkoutSetActivity[];
}

/** Two photos of the member, from which a service calculates body measurements. */
export interface BodyScan {
  readonly id: string;
  readonly createdAt: DateTime;
  /** Number of requests for the scans since the upload. The measurement is complete after a few. */
  readonly asked: number;
  /** True if no person was found in the photos. */
  readonly failed: boolean;
}

interface Recorded {
  /** Recordings by the id of the workout activity. */
  readonly recordings: Map<string, Recording>;
  /** Heart rates by the id of the workout activity. */
  readonly heartRates: Map<string, HeartRates>;
  /** Ids of the sets whose clips the member has deleted, or "all". */
  readonly deletedClips: Set<string>;
  selfies: readonly string[];
  bodyScans: readonly BodyScan[];
}

interface Circle {
  /** Undefined until the member has chosen. Nothing is visible to others then. */
  permissions: Permissions | undefined;
  social: SocialSettings;
  /** Ids of the members that this member follows. Followers are found by these lists, too. */
  readonly followings: Set<string>;
  readonly blocked: Set<string>;
  onLeaderboards: boolean;
}

/** The conversation with the AI coach. */
export interface Chat {
  readonly id: string;
  /** Extended with each message. */
  expiry: DateTime;
  /** Increased with each message. */
  version: number;
  /** The messages in the format of the API, oldest first. */
  messages: JsonObject[];
  /** Number of messages that the member has seen. */
  seen: number;
}

interface Reading {
  favorites: readonly Favorite[];
  readonly favoriteArticles: Set<number>;
  readonly watchedInfoVids: Set<string>;
  chat: Chat | undefined;
}

/** All data of a member. Handlers read and change it. */
export interface Member extends Account, Training, Recorded, Circle, Reading {}
