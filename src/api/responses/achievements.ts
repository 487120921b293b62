import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { list } from '#models/kernel/collections.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import {
  AchievementCategory,
  achievementDay,
  AchievementStats,
  UserAchievement,
} from '#models/progress/achievements.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { selectRecentAchievementsSince } from '#store/selectors.ts';
import { endpoints } from '../endpoints.ts';
import { hasQueryFlag, pathParam, queryParam, requireValue } from './parts.ts';
import { mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** Copies the member's own description into the achievement, because pages show that one. */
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

const userAchievements: ResponseReducer = (state, exchange) => {
  const { request, response } = exchange;
  const all = describeAll(sparseList(UserAchievement).read(response.body));
  if (hasQueryFlag(exchange, 'isYearInReview')) return { achievementsYearInReview: all };
  if (hasQueryFlag(exchange, 'isMonthlySummary')) {
    const endDate = requireValue(queryParam(exchange, 'endDate'), 'endDate');
    const ofMonth = all.filter((one) => achievementDay(one)?.slice(0, 7) === endDate.slice(0, 7));
    return { monthlyAchievements: setEntryAsLatest(state.monthlyAchievements, endDate, ofMonth) };
  }
  const userId = pathParam(request, 'userId');
  return { userAchievements: setEntryAsLatest(state.userAchievements, userId, all) };
};

/**
 * True if the request only covered the last minutes. Then the other achievements on the home tab
 * stay.
 */
function isAboutMinutes(state: AppState, { request }: ApiSuccess): boolean {
  const modifiedSince = Date.parse(request.headers?.['If-Modified-Since'] ?? '');
  const recentSince = selectRecentAchievementsSince(state);
  return recentSince !== undefined && modifiedSince > toDate(recentSince).getTime();
}

const recentAchievements: ResponseReducer = (state, exchange) => {
  const received = describeAll(list(UserAchievement).read(exchange.response.body));
  const known = isAboutMinutes(state, exchange) ? state.recentAchievements : [];
  return { recentAchievements: mergeAppendingNew(received, known, (one) => one.achievementId) };
};

/** Removes the recent achievements. The server also returns an error if there are none. */
export const noRecentAchievements: ResponseReducer = (state, failure) =>
  failure.response.isLocal || isAboutMinutes(state, failure)
    ? {}
    : { recentAchievements: undefined };

export const achievementRows = [
  on(
    endpoints.achievementCategories,
    replace('achievementCategories', {
      read: (json) => categories.read(isJsonObject(json) ? [json] : json),
    }),
  ),
  on(endpoints.achievementStats, replace('achievementStats', AchievementStats)),
  on(endpoints.recentAchievements, recentAchievements),
  on(endpoints.userAchievements, userAchievements),
];
