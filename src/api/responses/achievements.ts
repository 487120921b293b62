import { list } from '#models/kernel/collections.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import {
  AchievementCategory,
  AchievementStats,
  UserAchievement,
  achievementDay,
} from '#models/progress/achievements.ts';
import { putEntry } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { hasFlag, param, queryText, required } from './parts.ts';
import { mapped, sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** Screens show the achievement, but only the member's own copy tells what was done for it. */
function withOwnDescription(one: UserAchievement): UserAchievement {
  const { achievement, description } = one;
  if (!achievement || description === undefined) return one;
  return change(one, { achievement: change(achievement, { description }) });
}

const describeAll = (all: readonly UserAchievement[]) => all.map(withOwnDescription);

const categories = mapped(list(AchievementCategory), (all) =>
  all.map((category) =>
    change(category, { completedAchievements: describeAll(category.completedAchievements) }),
  ),
);

const userAchievements: AnswerReducer = (state, answer) => {
  const { request, response } = answer;
  const all = describeAll(sparseList(UserAchievement).read(response.body));
  if (hasFlag(answer, 'isYearInReview')) return { achievementsYearInReview: all };
  if (hasFlag(answer, 'isMonthlySummary')) {
    const endDate = required(queryText(answer, 'endDate'), 'endDate');
    const ofMonth = all.filter((one) => achievementDay(one)?.slice(0, 7) === endDate.slice(0, 7));
    return { monthlyAchievements: putEntry(state.monthlyAchievements, endDate, ofMonth) };
  }
  const userId = param(request, 'userId');
  return { userAchievements: putEntry(state.userAchievements, userId, all) };
};

export const achievementRows = [
  on(
    endpoints.achievementCategories,
    replace('achievementCategories', {
      read: (json) => categories.read(isJsonObject(json) ? [json] : json),
    }),
  ),
  on(endpoints.achievementStats, replace('achievementStats', AchievementStats)),
  on(
    endpoints.recentAchievements,
    replace('recentAchievements', mapped(list(UserAchievement), describeAll)),
  ),
  on(endpoints.userAchievements, userAchievements),
];
