/*
 * Runs the achievement screens against a mock server, from the list through the details page to
 * sharing. Each test renders a page as one of the sample members, who differ in what they have
 * earned, and replaces single replies where it needs a failure or certain achievements. Some tests
 * change the replies again while the page is open, so the order of reply, request and check
 * matters.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatDate } from '#l10n/format.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { selectFromStore } from '#store/appStore.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { loadOwnAchievements } from './achievementRequests.ts';

test('AllAchievementsScreen can retry a failed load, and explains how to earn a badge', async () => {
  // An HTML body with a successful reply can't be read as achievement categories, so the load has
  // to fail even though the server answers.
  const app = await renderScreen(
    'allAchievements',
    {},
    {
      as: 'new-member',
      // Like the sign-in page of a hotel's Wi-Fi.
      prepare: (server) =>
        server.reply(endpoints.achievementCategories, { body: '<html>' }, Infinity),
    },
  );
  await app.see('Failed to load data');
  // Must come before the tap, or the retry would get the HTML page again.
  app.server.reset();
  await app.tap('Try Again');
  // The new member has no badge, but the heading appears because there are locked ones.
  await app.see('0 BADGES');
  await app.tap('Say Cheese');
  await app.see('Share a selfie after a workout.');
});

test('AchievementDetailsScreen can share an achievement even if its workout can’t be loaded', async () => {
  const app = await renderScreen('allAchievements', {}, { as: 'veteran-member' });
  await app.tap('Early Bird');
  await app.seePage('achievementDetails');
  await app.see('You trained before seven in the morning.');
  // Opening the details is enough to mark the achievement as viewed.
  expect(selectFromStore((state) => state.viewedAchievementIds?.has('early-bird'))).toBe(true);
  // The failures start after the details page has opened, so that they affect sharing.
  app.server.fail(endpoints.workoutSummary, 500, Infinity);
  app.server.fail(endpoints.workoutDetails, 500, Infinity);
  await app.tap('Share');
  const { values } = await app.seePage('mediaShare');
  expect(values['extra']).toMatchObject({ shareTitle: 'Early Bird' });
});

test('AchievementDetailsScreen shows the dates of all workouts that earned an achievement', async () => {
  // Five workouts are more than the three dates that the page shows, which gives the "+2 more"
  // below.
  const workouts = createSampleDatabase().members.get('active-member')!.history.slice(0, 5);
  const body = workouts.map(({ id }) =>
    UserAchievement.write(
      UserAchievement.make({ achievementId: 'again', name: 'Again', workoutActivityId: id }),
    ),
  );
  const app = await renderScreen(
    'achievementDetails',
    { achievementName: 'Again' },
    {
      as: 'active-member',
      prepare: (server) => server.reply(endpoints.userAchievements, { body }, Infinity),
    },
  );
  await app.see('Earned 5 times');
  // The first entry refers to the first workout, so the page must show the date of that one.
  const latest = historyDisplayTime(workouts[0]!);
  await app.see(formatDate(latest, 'MMMM d, y'));
  await app.see('+2 more');
  // Two of the five workouts aren't requested, because loadEarningWorkouts cuts the list to
  // MAX_DATES first.
  expect(app.server.requests(endpoints.workoutSummary)).toHaveLength(3);
  await app.tap('Share');
  await app.seePage('mediaShare');
  expect((await app.see('Again')).parentElement).toHaveTextContent(formatDate(latest, 'M/d/yy'));
});

test('AchievementDetailsScreen updates its pages when achievements arrive or disappear', async () => {
  const [first, second] = ['first', 'second'].map((achievementId) =>
    UserAchievement.write(UserAchievement.make({ achievementId, name: achievementId })),
  );
  // Page 1 is requested out of two ids, but the server knows just the second achievement at this
  // point. The pager therefore starts with a single page.
  const app = await renderScreen(
    'achievementDetails',
    { initialPage: 1, extra: { achievementIds: ['first', 'second'] } },
    {
      as: 'active-member',
      prepare: (server) => server.reply(endpoints.userAchievements, { body: [second!] }),
    },
  );
  await app.see('second');
  app.server.reply(endpoints.userAchievements, { body: [first!, second!] });
  // Renews the cached reply, so the open page receives the new list through the store.
  await loadOwnAchievements('active-member');
  // A set keeps the order of insertion, so this list also tells which achievement was viewed
  // first.
  const seen = () => [...(selectFromStore((state) => state.viewedAchievementIds) ?? [])];
  // Polls, because the page reacts to the store some time after the request has finished.
  await expect.poll(seen).toEqual(['second', 'first']);
  app.server.reply(endpoints.userAchievements, { body: [first!] });
  await loadOwnAchievements('active-member');
  await app.dontSee('second');
  await app.see('first');
});

test('AchievementDetailsScreen finds an achievement by its name after a reload', async () => {
  // Passes no achievement ids, so the name is all that the page can go by.
  const app = await renderScreen(
    'achievementDetails',
    { achievementName: 'Early Bird' },
    { as: 'veteran-member' },
  );
  await expect.poll(() => document.title).toContain('Early Bird');
  await app.control('Share');
});

test('AchievementDetailsScreen opens the list of achievements if the member hasn’t earned this one', async () => {
  const given = { achievementName: 'Early Bird' };
  // The new member hasn't earned Early Bird, so there is no entry to show and the list opens
  // instead.
  const app = await renderScreen('achievementDetails', given, { as: 'new-member' });
  await app.seePage('allAchievements');
  await app.see('0 BADGES');
});
