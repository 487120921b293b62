import { expect, test, vi } from 'vitest';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { claimOrder } from './claimOrder.ts';

test('a lost connection says nothing of the order', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  expect(await claimOrder('7', '94105')).toBe(onboardingTexts.failedToLinkTheOrder);
});
