import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatDate } from '#l10n/format.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { selectFromStore } from '#store/appStore.ts';
import { startWorld } from '../../../standin/worlds/world.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import { loadOwnAchievements } from './achievementRequests.ts';

test('achievements that do not come can be tried again; a locked one tells how to earn it', async () => {
  const app = await openScreen(
    'allAchievements',
    {},
    {
      as: 'new-member',
      // As a hotel's sign-in page does.
      given: (cloud) => cloud.reply(endpoints.achievementCategories, { body: '<html>' }, Infinity),
    },
  );
  await app.see('Failed to load data');
  app.cloud.reset();
  await app.tap('Try Again');
  await app.see('0 BADGES');
  await app.tap('Say Cheese');
  await app.see('Share a selfie after a workout.');
});

test('an achievement is shared with its workout, also when that can not be had', async () => {
  const app = await openScreen('allAchievements', {}, { as: 'veteran-member' });
  await app.tap('Early Bird');
  await app.seePage('achievementDetails');
  await app.see('You trained before seven in the morning.');
  expect(selectFromStore((state) => state.viewedAchievementIds?.has('early-bird'))).toBe(true);
  app.cloud.fail(endpoints.workoutSummary, 500, Infinity);
  app.cloud.fail(endpoints.workoutDetails, 500, Infinity);
  await app.tap('Share');
  const { values } = await app.seePage('mediaShare');
  expect(values['extra']).toMatchObject({ shareTitle: 'Early Bird' });
});

test('an achievement that was earned again has the days of all its workouts', async () => {
  const workouts = startWorld().members.get('active-member')!.history.slice(0, 5);
  const body = workouts.map(({ id }) =>
    UserAchievement.write(
      UserAchievement.make({ achievementId: 'again', name: 'Again', workoutActivityId: id }),
    ),
  );
  const app = await openScreen(
    'achievementDetails',
    { achievementName: 'Again' },
    {
      as: 'active-member',
      given: (cloud) => cloud.reply(endpoints.userAchievements, { body }, Infinity),
    },
  );
  await app.see('Earned 5 times');
  const latest = historyDisplayTime(workouts[0]!);
  await app.see(formatDate(latest, 'MMMM d, y'));
  await app.see('+2 more');
  expect(app.cloud.requests(endpoints.workoutSummary)).toHaveLength(3);
  await app.tap('Share');
  await app.seePage('mediaShare');
  expect((await app.see('Again')).parentElement).toHaveTextContent(formatDate(latest, 'M/d/yy'));
});

test('achievements that come while the member looks were seen, and one that is taken away leaves the others', async () => {
  const [first, second] = ['first', 'second'].map((achievementId) =>
    UserAchievement.write(UserAchievement.make({ achievementId, name: achievementId })),
  );
  const app = await openScreen(
    'achievementDetails',
    { initialPage: 1, extra: { achievementIds: ['first', 'second'] } },
    {
      as: 'active-member',
      given: (cloud) => cloud.reply(endpoints.userAchievements, { body: [second!] }),
    },
  );
  await app.see('second');
  app.cloud.reply(endpoints.userAchievements, { body: [first!, second!] });
  await loadOwnAchievements('active-member');
  const seen = () => [...(selectFromStore((state) => state.viewedAchievementIds) ?? [])];
  await expect.poll(seen).toEqual(['second', 'first']);
  app.cloud.reply(endpoints.userAchievements, { body: [first!] });
  await loadOwnAchievements('active-member');
  await app.dontSee('second');
  await app.see('first');
});

test('after a reload the page finds its achievement by name', async () => {
  const app = await openScreen(
    'achievementDetails',
    { achievementName: 'Early Bird' },
    { as: 'veteran-member' },
  );
  await expect.poll(() => document.title).toContain('Early Bird');
  await app.control('Share');
});

test('a link to an achievement that the member lacks leads to all of them', async () => {
  const given = { achievementName: 'Early Bird' };
  const app = await openScreen('achievementDetails', given, { as: 'new-member' });
  await app.seePage('allAchievements');
  await app.see('0 BADGES');
});
