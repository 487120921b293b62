import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { loadHomeData } from '#features/home/homeData.ts';
import { appStore } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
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
  vi.stubGlobal('fetch', (address: string, request: RequestInit) => {
    asked.push(`${request.method} ${address}`);
    return ask(address, request);
  });
  keepMemberDataFresh();
  await expect.poll(() => server.requests(endpoints.publicPermissions)).toHaveLength(2);
  await loadHomeData();
  expect(asked.length).toBeGreaterThan(40);
  expect(asked.filter((one, index) => asked.indexOf(one) !== index)).toEqual([]);
});
