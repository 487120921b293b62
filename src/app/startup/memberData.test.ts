import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { loadHomeData } from '#features/home/homeData.ts';
import { appStore } from '#store/appStore.ts';
import { dataChanges } from '#store/dataChanges.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { countDataChanges } from '../middleware/countDataChanges.ts';
import { keepMemberDataFresh } from './memberData.ts';

test('keepMemberDataFresh announces the review of February on March 1', () => {
  vi.setSystemTime(new Date(2026, 2, 1));
  keepMemberDataFresh();
  expect(appStore.getState().hasSeenMonthlyReview?.get('Feb 2026')).toBe(false);
});

test('keepMemberDataFresh and loadHomeData together send no request twice', async () => {
  const server = createMockServer();
  const ask = mockFetch(server);
  const asked: string[] = [];
  vi.stubGlobal('fetch', ask);
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  vi.stubGlobal('fetch', (url: string, request: RequestInit) => {
    asked.push(`${request.method} ${url}`);
    return ask(url, request);
  });
  keepMemberDataFresh();
  await expect.poll(() => server.requests(endpoints.publicPermissions)).toHaveLength(2);
  await loadHomeData();
  expect(asked.length).toBeGreaterThan(40);
  expect(asked.filter((one, index) => asked.indexOf(one) !== index)).toEqual([]);
});

test('keepMemberDataFresh notices a workout on the trainer when the member returns to any tab', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  appStore.setEffects([countDataChanges]);
  keepMemberDataFresh();
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));
  const changes = () => dataChanges.read().workouts;
  comeBack();
  await expect.poll(changes).toBe(1); // the first statistics
  const { members } = server.db;
  const member = members.get('active-member')!;
  members.set('active-member', { ...member, history: member.history.slice(1) });
  vi.setSystemTime(Date.now() + 120_000);
  comeBack();
  await expect.poll(changes).toBe(2);
});

test('keepMemberDataFresh loads the privacy settings when the member returns', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  keepMemberDataFresh();
  await expect.poll(() => server.requests(endpoints.publicPermissions)).toHaveLength(2);
  const member = server.db.members.get('active-member')!;
  member.permissions = { ...member.permissions!, activity: 'private' };
  document.dispatchEvent(new Event('visibilitychange'));
  await expect.poll(() => appStore.getState().userPermissions?.activity).toBe('private');
});
