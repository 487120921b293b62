/*
 * Checks with a rejecting fetch and an offline browser that `claimOrder` fails with the general
 * text instead of one about the order's details.
 */
import { expect, test, vi } from 'vitest';
import { shopTexts } from '#l10n/shop.ts';
import { claimOrder } from './claimOrder.ts';

test('claimOrder throws a general error without a connection', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const claim = claimOrder({ orderId: '7', zipCode: '94105' });
  await expect(claim).rejects.toThrow(shopTexts.failedToLinkTheOrder);
});
