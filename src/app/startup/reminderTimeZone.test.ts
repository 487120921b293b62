import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { UserReminderSettings } from '#models/account/settings.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { keepMemberDataFresh } from './memberData.ts';
import { syncReminderTimeZone } from './reminderTimeZone.ts';

test('syncReminderTimeZone sends the phone’s time zone only once', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('new-member@wexal.test', 'wexal-sample');
  server.db.members.get('new-member')!.reminders = undefined;
  await syncReminderTimeZone({ userId: 'new-member' });
  await syncReminderTimeZone({ userId: 'new-member' });
  const changes = server.requests(endpoints.dailyReminderSettings, 'patch');
  expect(changes.map(({ body }) => body)).toEqual([{ timeZone: 'America/New_York' }]);
});

test('keepMemberDataFresh updates the time zone when the member returns to the app', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('new-member@wexal.test', 'wexal-sample');
  keepMemberDataFresh();
  const member = server.db.members.get('new-member')!;
  const known = () => member.reminders?.timeZone;
  await expect.poll(known).toBe('America/New_York');
  member.reminders = UserReminderSettings.make({ timeZone: 'Asia/Tokyo' });
  document.dispatchEvent(new Event('visibilitychange'));
  await expect.poll(known).toBe('America/New_York');
});
