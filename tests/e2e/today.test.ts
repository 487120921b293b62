import { endpoints } from '#api/endpoints.ts';
import { now } from '#models/kernel/dateTime.ts';
import { planned } from '../../mock-server/data/members/past.ts';
import type { AppOnPhone } from './app.ts';
import { expect, hideAndSave, seePage, setHidden, test } from './app.ts';

/** Returns the button of a day in the calendar. */
const pill = ({ page }: AppOnPhone, daysFromToday: number) =>
  page
    .getByTestId('e2e:today-calendar-list-view')
    .getByRole('button')
    .nth(7 + daysFromToday);

test('the app restarts with the workouts of the day already visible', async ({ app }) => {
  const workout = app.button('Three Strong Weeks');
  await app.open('app', { as: 'active-member' });
  await workout.waitFor();
  await hideAndSave(app.page);
  await app.page.reload();
  await app.button('Activity').waitFor();
  expect(await workout.isVisible()).toBe(true);
});

test('a member selects another day and opens its second workout', async ({ app }) => {
  await app.open('app', { as: 'active-member' });
  await pill(app, 1).click();
  await expect(app.text('Tomorrow')).toBeVisible();
  await app.button('Morning Flow').click();
  await seePage(app.page, 'workoutDetails');
  await app.page.goBack();
  await expect(app.text('Tomorrow')).toBeVisible();
});

test('the home tab shows the new day when the member returns after midnight', async ({ app }) => {
  await app.page.clock.install();
  await app.open('app', { as: 'active-member' });
  await expect(app.button('Three Strong Weeks')).toBeVisible();
  await setHidden(app.page, true);
  await app.page.clock.fastForward('24:00:00');
  await setHidden(app.page, false);
  await expect(app.text('Welcome, Alex')).toBeVisible();
});

test('the home tab reloads the workouts when the member returns to it', async ({
  app,
  mockServer,
}) => {
  await app.page.clock.install();
  await app.open('app', { as: 'active-member' });
  await expect(app.button('Three Strong Weeks')).toBeVisible();
  await app.button('Activity').click();
  const member = mockServer.db.members.get('active-member')!;
  member.plans = [planned('active-member', 'push-day', 0)];
  await app.page.clock.fastForward('05:00');
  await app.button('Home').click();
  await expect(app.text('You have 2 workouts today')).toBeVisible();
});

test('a selected day stays visible when its menu appears', async ({ app }) => {
  await app.open('app', { as: 'veteran-member' });
  await pill(app, 3).click();
  await expect(app.button('More Info')).toBeVisible();
  await expect(pill(app, 3)).toBeInViewport({ ratio: 1 });
});

test('a tap beside a menu or a dialog only closes it', async ({ app }) => {
  const { page } = app;
  await app.open('app', { as: 'active-member' });
  const { x, y } = (await app.button('Three Strong Weeks').boundingBox())!;
  await app.button('More Info').click();
  await page.touchscreen.tap(x + 9, y + 9);
  await expect(app.button('Leave Program')).toBeHidden();
  await app.button('More Info').click();
  await app.button('Leave Program').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.touchscreen.tap(x + 9, y + 40); // the same place would be a double tap
  await expect(page.getByRole('dialog')).toBeHidden();
  await seePage(app.page, 'app');
});

test('a new duration is saved even if the member immediately selects another day', async ({
  app,
  mockServer,
}) => {
  mockServer.slow(endpoints.programAdjustmentPresets, 1_000);
  await app.open('app', { as: 'active-member' });
  const title = app.button('Three Strong Weeks');
  const place = await title.boundingBox();
  await expect(app.text('Duration: 30 Min')).toBeVisible();
  expect(await title.boundingBox()).toEqual(place);
  await app.field('Duration').press('ArrowRight');
  await pill(app, 1).click();
  await expect(app.text('Your workout duration has been updated.')).toBeVisible();
  expect(mockServer.requests(endpoints.adjustmentSettings)).toHaveLength(1);
  await app.page.reload();
  await expect(app.text('Duration: 45 Min')).toBeVisible();
});

test('a separately planned workout keeps its new duration when the member returns to its day', async ({
  app,
  mockServer,
}) => {
  const { catalogue, members } = mockServer.db;
  const { id, workoutId } = catalogue.programWorkouts.find(({ duration }) => duration === 1_800)!;
  const plan = { ...planned('active-member', workoutId, 3), programWorkoutId: id };
  members.get('active-member')!.plans = [plan];
  await app.open('app', { as: 'active-member' });
  await pill(app, 3).click();
  await app.field('Duration').press('ArrowRight');
  await expect(app.text('Your updates have been saved')).toBeVisible();
  await pill(app, 0).click();
  await expect(app.text('Duration: 30 Min')).toBeVisible();
  await pill(app, 3).click();
  await expect(app.text('Duration: 45 Min')).toBeVisible();
});

test('a workout appears above the others while it is dragged to another day', async ({ app }) => {
  const { page } = app;
  const dates = { initialStartDate: now(), initialEndDate: now() };
  await app.open('fullSchedule', { as: 'active-member', ...dates });
  const { x, y } = (await app.button('Utility Menu: Push Day').boundingBox())!;
  await page.mouse.move(x + 9, y + 9);
  await page.mouse.down();
  await page.mouse.move(x + 9, y + 300);
  await expect(page.locator('[data-proxy]')).not.toHaveCSS('z-index', 'auto');
  await page.mouse.up();
  await expect(app.text('Your updates have been saved')).toBeVisible();
});
