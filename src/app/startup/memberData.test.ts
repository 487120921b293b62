import { expect, test, vi } from 'vitest';
import { appStore } from '#store/appStore.ts';
import { keepMemberDataFresh } from './memberData.ts';

test('on 1 March the review of February waits for the member', () => {
  vi.setSystemTime(new Date(2026, 2, 1));
  keepMemberDataFresh();
  expect(appStore.getState().hasSeenMonthlyReview?.get('Feb 2026')).toBe(false);
});
