/*
 * Checks which required terms are still unsigned, and how the content of terms is read as JSON or
 * left alone as HTML.
 */
import { expect, test } from 'vitest';
import { TermsOfService, TermsOfServiceRecord } from './terms.ts';
import { termsContent, unsignedTerms } from './termsValues.ts';

/**
 * The known values are spread last so that they can replace the empty content.
 */
const termsWith = (known: Partial<TermsOfService>) =>
  TermsOfService.make({ id: 't', content: '', ...known });

test('a member has to sign what no signature is known of', () => {
  // A record without any fields is enough, because the key in the map decides whether terms count
  // as signed.
  const signature = TermsOfServiceRecord.make({});
  expect(unsignedTerms(undefined)).toEqual(['terms-of-service', 'privacy-policy']);
  expect(unsignedTerms(new Map([['terms-of-service', signature]]))).toEqual(['privacy-policy']);
});

test('terms are told in parts, or as they stand', () => {
  const content = JSON.stringify({ title: 'Sharing', description: { text: 'Be kind.' } });
  expect(termsContent(termsWith({ content }))?.description.text).toBe('Be kind.');
  expect(termsContent(termsWith({ content: '<p>Be kind.</p>' }))).toBeUndefined();
  // This content is valid JSON but lacks the title and the description, so it throws, whereas HTML
  // just gives undefined.
  expect(() => termsContent(termsWith({ content: '{}' }))).toThrow('TermsOfServiceContent');
});
