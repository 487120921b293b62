/*
 * Checks which values openAchievementDetails hands to the details page, by reading the top of the
 * navigation stack. A badge and a milestone stand for achievements without and with a type.
 */
import { afterAll, expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { Achievement, UserAchievement } from '#models/progress/achievements.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { openAchievementDetails } from './openAchievementDetails.ts';

const earned = (name: string, achievementCategoryId: string) =>
  UserAchievement.make({
    achievementId: name,
    name,
    achievement: Achievement.make({
      id: name,
      name,
      achievementCategoryId,
      description: '',
      shortDescription: '',
      assetId: '',
    }),
  });
/**
 * This category id belongs to no kind of milestone, so the type is undefined.
 */
const badge = earned('first-workout', 'badges');
const milestone = earned('50-weeks', '5c6f9a6c-7ad1-46ec-8161-67d73ad22f42');

// Clears the store that the tests have filled with a session.
afterAll(() => storeActions().purge());

// Page 7 is beyond the two achievements. The name and type then come from the last one, while
// initialPage is passed on as 7.
test.each([
  [0, 'first-workout', undefined],
  [1, '50-weeks', 'streak'],
  [7, '50-weeks', 'streak'],
])(
  'openAchievementDetails with the initial page %i opens %s',
  (initialPage, achievementName, achievementType) => {
    storeActions().setSecureStorage(SecureStorage.make({ token: 'a.b.c' }));
    goToAppHome();
    openAchievementDetails([badge, milestone], { initialPage });
    expect(currentStack().pages.at(-1)!.values).toMatchObject({
      initialPage,
      achievementName,
      extra: { achievementIds: ['first-workout', '50-weeks'], achievementType },
    });
  },
);
