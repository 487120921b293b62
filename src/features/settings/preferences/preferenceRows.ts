/*
 * Builds the four rows that summarise the member's preferences: goals, level, workouts per week
 * and workout duration. The last three are read through the same profile questions that their
 * editors use, so that a row and its editor agree on where the answer is stored. Each row's onTap
 * navigates to the screen for changing it.
 */
import { durationRangeText } from '#features/profile/durationRange.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { commonTexts } from '#l10n/common.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PreferenceSummary } from './parts/PreferenceSummaryRow.tsx';

/** Returns the description of the main goal, and the names of the sub-goals on a second line. */
function describeGoalWithSubGoals(
  goal: Goal | undefined,
  { goals: chosen = [] }: UserInfo,
  known: readonly Goal[],
): string | undefined {
  // Keeps the order in which the member's goals are stored. Goals of other tiers are left out, and
  // so are ids that the known goals don't contain. With goals of tiers 1, 2 and 3, of which only
  // the last two are known, two names remain.
  const names = chosen
    .filter(({ tier }) => tier === 2 || tier === 3)
    .map(({ goalId }) => known.find(({ id }) => id === goalId)?.name)
    .filter((name) => name !== undefined);
  // Without sub-goals there is no second line, and the result is undefined if the main goal is
  // missing too.
  if (names.length === 0) return goal?.description;
  return `${goal?.description ?? ''}\n${settingsTexts.subGoals}: ${names.join(', ')}`;
}

/**
 * The main goal is looked up in the map, but the sub-goals in the list. While that list is left
 * out, the goal row shows only the main goal's description. A member who hasn't answered the
 * question about workouts per week is shown 4 days.
 */
export function preferenceRows(
  member: UserInfo,
  goals: ReadonlyMap<string, Goal>,
  trainingEffectGoals: readonly Goal[] = [],
): readonly PreferenceSummary[] {
  const goal = goals.get(member.goalId ?? '');
  // Level and duration may be undefined. Their rows then pass on an undefined value instead of
  // formatting it.
  const level = profileQuestions.level.read(member);
  const duration = profileQuestions.workoutDuration.read(member);
  return [
    {
      testKey: 'e2e:fitness_goal_item',
      title: commonTexts.goals,
      value: goal?.name,
      description: describeGoalWithSubGoals(goal, member, trainingEffectGoals),
      onTap: () => goTo('primaryGoal', {}),
    },
    {
      testKey: 'e2e:experience_level_item',
      title: onboardingTexts.experienceLevel,
      value: level && commonTexts.level(level),
      description: level && settingsTexts.levelDescription(level),
      onTap: () => goTo('setLevel', {}),
    },
    {
      testKey: 'e2e:workout_plan_item',
      title: settingsTexts.workoutPlan,
      value: settingsTexts.formatDaysPerWeek(profileQuestions.workoutsPerWeek.read(member) ?? 4),
      description: settingsTexts.workoutPlanDescription,
      onTap: () => goTo('workoutPlan', {}),
    },
    {
      testKey: 'e2e:workout_duration_item',
      title: onboardingTexts.workoutDuration,
      value: duration && durationRangeText(duration).toLowerCase(),
      description: settingsTexts.workoutDurationDescription,
      onTap: () => goTo('setWorkoutDuration', { fromWhere: settingsTexts.preferences }),
    },
  ];
}
