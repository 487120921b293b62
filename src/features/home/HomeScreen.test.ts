import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('a failed load of the day can be tried again', async () => {
  const app = await openScreen(
    'app',
    {},
    { as: 'new-member', given: (cloud) => cloud.fail(endpoints.todayTile, 500, Infinity) },
  );
  await app.see('Try Again');
  app.cloud.reset();
  await app.tap('Try Again');
  await app.see('Welcome, Nora');
});

test('an invitation that is put off makes room for what else the day has', async () => {
  const app = await openScreen('app', {}, { as: 'veteran-member' });
  app.cloud.fail(endpoints.programEnrollmentSettings);
  await app.tap('Later');
  await app.tap('Later');
  await app.see('Jump into your Razar Ozav');
});

test('a member leaves their program, at the second attempt', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  app.cloud.fail(endpoints.programSubscriptionCurrent, 500, 1, 'delete');
  const leave = async () => {
    await app.tap('More Info');
    await app.tap('Leave Program');
    await app.see('Are you sure?');
    await app.tap('Leave Program');
  };
  await leave();
  await app.see('Could not leave program. Please try again.');
  await app.tap('OK');
  await leave();
  await app.see('Join Another Program');
});
