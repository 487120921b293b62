import { expect, test, vi } from 'vitest';
import { shopTexts } from '#l10n/shop.ts';
import { claimOrder } from './claimOrder.ts';

test('a lost connection says nothing of the order', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  expect(await claimOrder('7', '94105')).toBe(shopTexts.failedToLinkTheOrder);
});
