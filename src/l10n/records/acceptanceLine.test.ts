import { expect, test } from 'vitest';
import { TermsOfService } from '#models/account/terms.ts';
import { privacyAcceptanceLine } from './acceptanceLine.ts';

test('the line for the privacy policy names both policies', () => {
  const policy = TermsOfService.make({
    id: 't',
    content: '',
    acceptancePrefix: 'I have read the',
    displayName: 'Privacy Policy',
  });
  expect(privacyAcceptanceLine(policy)).toBe(
    'I have read the Privacy Policy and the Consumer Health Data Privacy Policy (if applicable)',
  );
});
