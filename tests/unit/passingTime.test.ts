import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';
import { renderScreen } from '../renderScreen.tsx';

function openClass() {
  const values = { workoutId: 'morning-flow', liveWorkoutId: 'live-morning-flow' };
  const prepare = (server: MockServer) =>
    server.reply(endpoints.liveSignupCommunityStats, { body: [] }, Infinity);
  return renderScreen('workoutDetails', values, { as: 'active-member', prepare });
}

test.each([
  [
    'a challenge has one day less left',
    () => renderScreen('app', {}, { as: 'beginner-member' }),
    { hours: 24, before: /26 days left$/, after: /25 days left$/ },
  ],
  [
    'messages of today are dated Wednesday',
    () => renderScreen('aiChatbot', {}, { as: 'new-member' }),
    { hours: 24, before: 'Today', after: 'Wednesday' },
  ],
  [
    'a class that starts soon shows the friends who joined',
    openClass,
    { hours: 25.9, before: 'You May Also Like', after: /friends? joined$/ },
  ],
])('an open page updates as time passes: %s', async (_what, open, { hours, before, after }) => {
  vi.useFakeTimers({ now: new Date('2027-06-16T12:00'), toFake: ['Date'] });
  const app = await open();
  await app.see(before);
  await app.dontSee(after);
  vi.setSystemTime(Date.now() + hours * 3_600_000);
  expect(await app.see(after)).toBeVisible();
});
