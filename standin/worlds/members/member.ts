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
  /** What each phone may be told, by its push id. */
  readonly devices: Map<string, DBNotificationSettings>;
  signedTerms: readonly TermsOfServiceRecord[];
  subscriber: Subscriber | undefined;
  subscriptions: readonly Subscription[];
  orders: readonly Order[];
  hasStrava: boolean;
  musicToken: string | undefined;
}

/** A program that a member has joined. What was done in it stands in the member's history. */
export interface Enrollment {
  readonly id: string;
  readonly programId: string;
  readonly startedAt: DateTime;
  readonly status: ProgramSubscriptionStatus;
  readonly endedAt?: DateTime;
  /** The weekdays on which its workouts are planned, once the member has chosen. */
  readonly cadence?: WeekDays | undefined;
  /** The chosen level and duration, for an adjustable program. */
  readonly adjustment: readonly string[];
}

/** A workout that a member has put on a day. */
export interface Plan {
  readonly signUp: WorkoutSignUp;
  /** For a workout of a program. */
  readonly programWorkoutId?: string;
}

interface Training {
  /** How much the member lifts today: 1 is average. */
  strength: number;
  /** Newest first. */
  history: readonly WorkoutHistory[];
  externalActivities: readonly HealthKitExternalWorkout[];
  /** Those that no workout earns. */
  achievements: readonly UserAchievement[];
  /** Newest last. */
  enrollments: readonly Enrollment[];
  /** Until the member has waved the invitation to a program away. */
  joinProgramInvited: boolean;
  plans: readonly Plan[];
  customWorkouts: readonly Workout[];
  /** What generated workouts were to be like, by their movements. */
  readonly generatorWishes: Map<string, WorkoutGeneratorParams>;
  /** The short workout that the cloud puts together for today. */
  dailyLift: Workout | undefined;
  /** The day on which the member took up the new member challenge. */
  challengeSince: string | undefined;
}

/** A workout that a phone is sending piece by piece. It enters the history when it is complete. */
export interface Recording {
  readonly skeleton: WorkoutActivitySkeleton;
  readonly sets: readonly WorkoutSetActivity[];
}

/** Two pictures of the member, out of which a service measures them. */
export interface BodyScan {
  readonly id: string;
  readonly createdAt: DateTime;
  /** How often somebody has asked for the scans since: the measurement takes its time. */
  readonly asked: number;
  /** Whether nobody could be found in the pictures. */
  readonly failed: boolean;
}

interface Recorded {
  /** By workout activity. */
  readonly recordings: Map<string, Recording>;
  /** By workout activity: what a heart rate monitor has sent. */
  readonly heartRates: Map<string, HeartRates>;
  /** The sets whose films the member has deleted, or "all". */
  readonly deletedClips: Set<string>;
  selfies: readonly string[];
  bodyScans: readonly BodyScan[];
}

interface Circle {
  /** Nothing until the member has chosen: then nothing is shown. */
  permissions: Permissions | undefined;
  social: SocialSettings;
  /** Ids of members. Who follows somebody is found here too. */
  readonly followings: Set<string>;
  readonly blocked: Set<string>;
  onLeaderboards: boolean;
}

/** The conversation with the coach that is no human. */
export interface Chat {
  readonly id: string;
  /** Moves on with every exchange. */
  expiry: DateTime;
  /** Goes up with every exchange. */
  version: number;
  /** As they travel, oldest first. */
  messages: JsonObject[];
  /** How many of them the member has seen. */
  seen: number;
}

interface Reading {
  favorites: readonly Favorite[];
  readonly favoriteArticles: Set<number>;
  readonly watchedInfoVids: Set<string>;
  chat: Chat | undefined;
}

/** All that the cloud knows of one member. Answers read it, and writes change it. */
export interface Member extends Account, Training, Recorded, Circle, Reading {}
