/*
 * Checks the order of the names in the text tables by reading their source code as strings, since
 * the layout of the source is what matters here and not the values at run time.
 */
import { expect, test } from 'vitest';

/**
 * `eager` loads the sources right away, so the values are strings and not functions that return
 * promises. The pattern also takes in new files in this folder, without a list to maintain.
 */
const files = import.meta.glob<string>('./*.ts', { query: 'raw', import: 'default', eager: true });

// The comparison is by character code, in which capitals come before small letters:
// `orderIDWithDescription` precedes `orderNotFound` because "I" is less than "N".
test('texts are in alphabetical order, so that duplicates are easy to notice', () => {
  // A table is recognized by its declaration, with a name that ends in `Texts` and an opening
  // brace at the end of the line. The `s` flag lets the dot cross lines, and the lazy match stops
  // at the first closing brace in the first column, which is the end of the table.
  const misplaced = Object.values(files).flatMap((source) =>
    Array.from(source.matchAll(/^export const \w+Texts = \{\n(.*?)^\}/gms), ([, texts = '']) => {
      // Exactly two spaces before the name restrict the match to the top level. For example,
      // `navTabSemantics` is collected, but `home` inside it has four spaces and is skipped.
      const names = Array.from(texts.matchAll(/^ {2}(\w+)[:(]/gm), ([, name = '']) => name);
      // Each name is compared with the one directly above it, and the first has none. For the
      // names a, c, b the result is b, the one that comes too late.
      return names.filter((name, index) => index > 0 && names[index - 1]! > name);
    }).flat(),
  );
  // Comparing with an empty list, rather than checking a length, makes a failure print the
  // misplaced names.
  expect(misplaced).toEqual([]);
});
