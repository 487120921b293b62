/*
 * Tests the parsing and the order of versions, including numeric identifiers, which compare as
 * numbers: 9 comes before 10.
 */
import { expect, test } from 'vitest';
import { compareVersions, parseVersion } from './version.ts';

test('compareVersions sorts pre-releases before the release, and builds after it', () => {
  const inOrder = [
    '0.9.10',
    '4.9.11',
    '4.10.0-9',
    '4.10.0-10',
    '4.10.0-beta',
    '4.10.0-beta.2',
    '4.10.0-beta.10',
    '4.10.0-rc',
    '4.10.0',
    '4.10.0+7',
    '4.10.0+7.1',
    '4.10.0+10',
    '4.10.1',
    '10.0.0',
  ];
  const versions = inOrder.map((text) => parseVersion(text)!);
  // Compares each of the 14 versions with all of them, itself included, so both directions and
  // equality are covered in 196 comparisons.
  for (const [index, version] of versions.entries()) {
    const signs = versions.map((other) => Math.sign(compareVersions(version, other)));
    expect(signs).toEqual(versions.map((_, otherAt) => Math.sign(index - otherAt)));
  }
});

test.each(['', '4', '4.10', '4.10.x', 'v4.10.0', '-1.0.0', '4.10.0-', '4.10.0 '])(
  'parseVersion rejects "%s"',
  (text) => expect(parseVersion(text)).toBeUndefined(),
);
