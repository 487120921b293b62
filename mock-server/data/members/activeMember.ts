/*
 * Composes a sample member whose data fit together: profile, program, own workouts, plans, body
 * scans, chat and friends. `activeMember` first creates the parts that are needed twice, passes
 * them to `newMember`, and then hands the member to `withSamplePast` with a function that builds
 * the training history from the same parts. Most dates are given as days before today, so the
 * member doesn't age while the mock server is in use.
 */
import { Order } from '#models/account/membership.ts';
import { goalIds } from '#models/catalogue/goalIds.ts';
import type { HealthKitWorkoutType } from '#models/devices/health.ts';
import { HealthKitExternalWorkout } from '#models/devices/health.ts';
import { formatDateTime } from '#models/kernel/dateTime.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { composeDailyLift } from '../catalogue/customWorkouts.ts';
import { allSigned } from '../catalogue/terms.ts';
import { momentAt } from '../days.ts';
import { longChat } from './conversation.ts';
import type { Member } from './member.ts';
import { allAnnouncementsSeen, newMember } from './newMember.ts';
import { ownWorkoutsOf } from './ownWorkouts.ts';
import {
  joinedProgram,
  planned,
  scanned,
  trainedInThePast,
  withSamplePast,
  workoutsDone,
} from './past.ts';

/**
 * Used for the member and for the workouts of the current program, so that both agree. The earlier
 * training uses 0.9, which makes the member stronger over time.
 */
const STRENGTH_NOW = 1.05;

/**
 * The id consists of type and day, so two activities of one type on the same day would collide.
 * They start at 7:00, and the end is a fraction of an hour: 40 minutes give 7.67, which `momentAt`
 * rounds to 460 minutes after midnight, or 7:40. The calories are then 360.
 */
const recordedElsewhere = (
  userId: string,
  workoutType: HealthKitWorkoutType,
  daysAgo: number,
  minutes: number,
): HealthKitExternalWorkout =>
  HealthKitExternalWorkout.make({
    id: `${workoutType}-${daysAgo}`,
    externalId: `${workoutType}-${daysAgo}`,
    userId,
    workoutType,
    totalDuration: minutes * 60,
    beginTime: formatDateTime(momentAt(-daysAgo, 7)),
    endTime: formatDateTime(momentAt(-daysAgo, 7 + minutes / 60)),
    averageHeartRate: 128,
    activeCalories: minutes * 9,
    source: 'Trailmark',
    device: 'Watch',
  });

/** A member with friends, some months of training, and an active program. */
export function activeMember(catalogue: Catalogue): Member {
  const id = 'active-member';
  const program = joinedProgram('three-strong-weeks', 14);
  const customWorkouts = ownWorkoutsOf(id);
  const dailyLift = composeDailyLift(id);
  // `goalId` repeats the goal of tier 1, so change both together.
  const userInfo = {
    location: 'Portland, OR',
    dateOfBirth: '1988-04-17',
    gender: 'female',
    heightInches: 67,
    weightPounds: 148,
    level: 'intermediate',
    workoutsPerWeek: 3,
    workoutDurationMin: 1_800,
    workoutDurationMax: 2_700,
    goalId: goalIds.strength,
    goals: [
      { goalId: goalIds.strength, tier: 1 },
      { goalId: goalIds.muscleGrowth, tier: 2 },
      { goalId: goalIds.weightLoss, tier: 3 },
    ],
  } as const;
  // The ids of favorites and plans are those that the catalogue makes from titles, such as
  // 'morning-flow'. One of the six body scans, 91 days old, is a failed one.
  const member = newMember(
    id,
    { firstName: 'Alex', lastName: 'Sample', joinedDaysAgo: 160, userInfo },
    {
      hasPhoto: true,
      enrollments: [program],
      customWorkouts,
      dailyLift,
      strength: STRENGTH_NOW,
      signedTerms: allSigned(150),
      settings: { ...allAnnouncementsSeen, hasSeenBodygramInstructions: true },
      orders: [
        Order.make({ id: 'order-7', orderId: '7', status: 'delivered', postalCode: '97201' }),
      ],
      favorites: [
        { type: 'workout', contentId: 'push-day' },
        { type: 'workout', contentId: 'morning-flow' },
        { type: 'program', contentId: 'golf-strong' },
      ],
      plans: [planned(id, 'push-day', 1), planned(id, 'morning-flow', 1)],
      externalActivities: [
        recordedElsewhere(id, 'running', 2, 40),
        recordedElsewhere(id, 'yoga', 5, 30),
        recordedElsewhere(id, 'traditionalStrengthTraining', 30, 55),
      ],
      bodyScans: [150, 118, 91, 64, 33, 5].map((daysAgo) =>
        scanned(daysAgo, { failed: daysAgo === 91 }),
      ),
      chat: longChat(id),
      favoriteArticles: new Set([610_244_296_986, 610_300_000_006]),
      blocked: new Set(['umar']),
      followings: new Set([
        'ada',
        'bram',
        'chidi',
        'delphine',
        'june',
        'farah',
        'gus',
        'hana',
        'lotte',
        'otis',
        'rosa',
        'veteran-member',
        'xiomara',
      ]),
    },
  );
  const own = [...customWorkouts, dailyLift];
  // The range from 155 to 15 fits between joining 160 days ago and the 14 given to
  // `joinedProgram`, so earlier training doesn't run into the program.
  const before = { from: 155, to: 15, perWeek: 3, strength: 0.9, isNew: true, own };
  return withSamplePast(member, () => [
    ...workoutsDone(id, program, STRENGTH_NOW, catalogue),
    ...trainedInThePast({ userId: id, ...before }, catalogue),
  ]);
}
