/*
 * Checks how a paragraph is split, by writing the segments back as one string in which a match
 * reads `[words of the paragraph=phrase that was given]`. This shows the limits of each match and
 * which phrase won.
 */
import { expect, test } from 'vitest';
import { splitIntoPhraseSegments } from './phraseSegments.ts';

const text = 'Read our privacy policy and Terms. The terms bind.';

const marked = (phrases: readonly string[]) =>
  splitIntoPhraseSegments(
    text,
    phrases.map((phrase) => ({ text: phrase })),
  )
    .map((part) => (part.phrase ? `[${part.text}=${part.phrase.text}]` : part.text))
    .join('');

// `privacy` and `Privacy Policy` both start at 9. Sorting keeps their given order, so the first
// wins and the other, which starts before its end, is dropped.
test.each([
  {
    phrases: ['terms', 'Privacy Policy'],
    found: 'Read our [privacy policy=Privacy Policy] and [Terms=terms]. The terms bind.',
  },
  {
    phrases: ['privacy', 'Privacy Policy', ''],
    found: 'Read our [privacy=privacy] policy and Terms. The terms bind.',
  },
  {
    phrases: ['bind.', 'cookies', 'Read'],
    found: '[Read=Read] our privacy policy and Terms. The terms [bind.=bind.]',
  },
  { phrases: [], found: text },
])('splitIntoPhraseSegments with $phrases returns $found', ({ phrases, found }) =>
  expect(marked(phrases)).toBe(found),
);
