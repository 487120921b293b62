/*
 * Works out which achievements a member has earned by replaying the workout history, and answers
 * requests about them. `achievementsOf` is the core: lists, categories, statistics and the
 * achievements on workouts all derive from it, and it computes them anew on each call. Only the
 * achievements in `member.achievements` are stored, and `award` adds the selfie badge there.
 */
import { endpoints } from '#api/endpoints.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { fromDate, now } from '#models/kernel/dateTime.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import type { Achievement } from '#models/progress/achievements.ts';
import {
  AchievementCategory,
  AchievementStats,
  UserAchievement,
} from '#models/progress/achievements.ts';
import {
  badges,
  earlyBadge,
  ladders,
  selfieBadge,
  streakLadder,
} from '../data/catalogue/achievements.ts';
import { wallClock } from '../data/days.ts';
import { groupBy } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonListResponse, jsonResponse } from './handler.ts';
import { askedPeriod, isIn } from './periods.ts';
import { streakWeeks } from './streaks.ts';

const earned = (achievement: Achievement, workout: WorkoutHistory): UserAchievement => {
  // The achievement dates from its workout, not from the moment of the request, so repeated
  // calculations agree.
  const createdAt = workout.endTime ?? workout.utcTimestamp;
  const { id, name, description, shortDescription, assetId, iconAssetId } = achievement;
  return UserAchievement.make({
    achievementId: id,
    userId: workout.userId,
    name,
    description,
    shortDescription,
    assetId,
    iconAssetId,
    createdAt,
    localTimestamp: wallClock(createdAt),
    workoutActivityId: workout.id,
    achievement,
  });
};

/** Returns the achievements that a member has earned, newest first. */
function achievementsOf(member: Member): readonly UserAchievement[] {
  // A copy, because the additions below would otherwise end up in the member's stored
  // achievements.
  const all = [...member.achievements];
  // The totals must grow from the oldest workout on, so this relies on a history that has the
  // newest first.
  const past = member.history.toReversed();
  for (const { steps, gain } of ladders) {
    // Also a copy: `shift` below would empty the ladder for all later calls.
    const left = [...steps];
    let total = 0;
    for (const workout of past) {
      total += gain(workout);
      // One workout can reach several steps, hence the loop. With steps at 100 and 250, a total of
      // 90 and a gain of 200 make 290, and both are earned at once. Only the next step is
      // compared, so the steps must be in ascending order.
      while (left[0] && total >= left[0].value!) all.push(earned(left.shift()!, workout));
    }
  }
  const weeks = streakWeeks(member);
  for (const step of streakLadder.steps) {
    // Takes the first week with exactly this length, so a later streak that gets as far doesn't
    // earn the step again.
    const week = weeks.find(({ length }) => length === step.value);
    if (week) all.push(earned(step, week.firstWorkout));
  }
  // Skips the date and the "T", and compares the time as text: "06:45:00" comes before "07:00",
  // but "07:00:00" doesn't. The oldest such workout earns the badge, once.
  const early = past.find(({ localTimestamp = '' }) => localTimestamp.slice(11) < '07:00');
  if (early) all.push(earned(earlyBadge, early));
  return all.toSorted((one, other) => other.createdAt! - one.createdAt!);
}

/** Adds the achievements to the workouts in which they were earned. */
export function withAchievements(
  member: Member,
  histories: readonly WorkoutHistory[],
): readonly WorkoutHistory[] {
  // Uses the member's whole history even if `histories` is only a part of it, since the totals
  // depend on all earlier workouts.
  const byActivity = groupBy(achievementsOf(member), ({ workoutActivityId }) => workoutActivityId);
  return histories.map((history) => ({
    ...history,
    achievements: byActivity.get(history.id) ?? [],
  }));
}

function categoriesOf(member: Member): readonly AchievementCategory[] {
  const all = achievementsOf(member);
  const split = (
    name: string,
    achievementType: 'milestone' | 'badge',
    steps: readonly Achievement[],
  ) => {
    // Follows the order of the steps, not of time, which `statsOf` needs to find the highest step.
    // An achievement that was earned twice appears twice.
    const completed = steps.flatMap(({ id }) =>
      all.filter(({ achievementId }) => achievementId === id),
    );
    const next = steps.filter(({ id }) => !completed.some((one) => one.achievementId === id));
    return AchievementCategory.make({
      name,
      achievementType,
      completedAchievements: completed,
      nextAchievements: next,
    });
  };
  return [
    ...ladders.map(({ name, steps }) => split(name, 'milestone', steps)),
    split('Badges', 'badge', badges),
  ];
}

function statsOf(member: Member): AchievementStats {
  // Leaves out the badges, which still count in the total below.
  const milestones = categoriesOf(member).filter((one) => one.achievementType === 'milestone');
  // Each ladder contributes at most its next step and its highest completed one; a ladder without
  // such a step is skipped. Earlier ladders take precedence when the lists are cut to two and
  // three.
  return AchievementStats.make({
    totalAchievements: achievementsOf(member).length,
    nextMilestones: milestones
      .flatMap(({ nextAchievements }) => nextAchievements?.[0] ?? [])
      .slice(0, 2),
    completedMilestones: milestones
      .flatMap(({ completedAchievements }) => completedAchievements.at(-1) ?? [])
      .slice(0, 3),
  });
}

function listRecent({ owner, headers }: MockRequest) {
  // Without the header, the last seven days count as recent: 604,800,000 milliseconds.
  const since = fromDate(new Date(headers.get('If-Modified-Since') ?? Date.now() - 604_800_000));
  return jsonListResponse(
    UserAchievement,
    achievementsOf(owner).filter(({ createdAt }) => createdAt! >= since),
  );
}

/**
 * Grants the selfie badge if it is requested. Other ids are ignored without an error, and the
 * response lists the stored achievements, not the calculated ones.
 */
function award({ member, body }: MockRequest) {
  const requests = isJsonObject(body) && Array.isArray(body['requests']) ? body['requests'] : [];
  const ids = requests.map((request) => textAt(request, 'achievementId'));
  const held = member.achievements.map(({ achievementId }) => achievementId);
  // Repeating the request doesn't add a second badge.
  if (ids.includes(selfieBadge.id) && !held.includes(selfieBadge.id)) {
    const { id, name, description } = selfieBadge;
    // It has no workout id, so `withAchievements` doesn't attach it to a workout.
    const selfie = {
      achievementId: id,
      name,
      description,
      createdAt: now(),
      achievement: selfieBadge,
    };
    member.achievements = [UserAchievement.make(selfie), ...member.achievements];
  }
  return jsonListResponse(UserAchievement, member.achievements);
}

export const achievementHandlers = [
  handler(endpoints.userAchievements, 'get', ({ owner, query }) => {
    const isAsked = isIn(askedPeriod(query));
    // The period is applied to the finished achievements. Filtering the workouts first would
    // restart the totals and change what was earned.
    const earnedThen = achievementsOf(owner).filter(({ createdAt }) => isAsked(createdAt!));
    return jsonListResponse(UserAchievement, earnedThen);
  }),
  handler(endpoints.recentAchievements, 'get', listRecent),
  handler(endpoints.achievementCategories, 'get', ({ owner }) =>
    jsonListResponse(AchievementCategory, categoriesOf(owner)),
  ),
  handler(endpoints.achievementStats, 'get', ({ owner }) =>
    jsonResponse(AchievementStats, statsOf(owner)),
  ),
  handler(endpoints.batchAchievements, 'post', award),
];
