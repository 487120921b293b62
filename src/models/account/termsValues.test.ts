import { expect, test } from 'vitest';
import { TermsOfService, TermsOfServiceRecord } from './terms.ts';
import { privacyAcceptanceLine, termsContent, unsignedTerms } from './termsValues.ts';

const termsWith = (known: Partial<TermsOfService>) =>
  TermsOfService.make({ id: 't', content: '', ...known });

test('a member has to sign what no signature is known of', () => {
  const signature = TermsOfServiceRecord.make({});
  expect(unsignedTerms(undefined)).toEqual(['terms-of-service', 'privacy-policy']);
  expect(unsignedTerms(new Map([['terms-of-service', signature]]))).toEqual(['privacy-policy']);
});

test('the line for the privacy policy names both policies', () => {
  const policy = termsWith({ acceptancePrefix: 'I have read the', displayName: 'Privacy Policy' });
  expect(privacyAcceptanceLine(policy)).toBe(
    'I have read the Privacy Policy and the Consumer Health Data Privacy Policy (if applicable)',
  );
});

test('terms are told in parts, or as they stand', () => {
  const content = JSON.stringify({ title: 'Sharing', description: { text: 'Be kind.' } });
  expect(termsContent(termsWith({ content }))?.description.text).toBe('Be kind.');
  expect(termsContent(termsWith({ content: '<p>Be kind.</p>' }))).toBeUndefined();
  expect(() => termsContent(termsWith({ content: '{}' }))).toThrow('TermsOfServiceContent');
});
