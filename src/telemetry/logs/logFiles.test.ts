/*
 * Checks the pure parts of file logging without a browser: which files are deleted, how a record
 * is formatted, and what is masked in it.
 */
import { expect, test } from 'vitest';
import { textForLog } from '../personalData.ts';
import { staleFiles } from './logFiles.ts';
import { formatLogRecord } from './logRecord.ts';

// With thirteen files, index 1 has eleven newer ones and goes, while index 2 has ten and stays.
// With a gap, index 2 has two newer files but isn't 6 - 2 = 4, so it goes.
test.each([
  ['files with a gap', [0, 1, 2, 5, 6], [0, 1, 2]],
  ['more than eleven files', [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], [0, 1]],
  ['eleven files', [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], []],
  ['no files', [], []],
])('staleFiles returns the files to delete from %s', (_case, indices, stale) => {
  expect(staleFiles(indices)).toEqual(stale);
});

test('formatLogRecord writes the local time, and the error if there is one', () => {
  const line = { level: 'E', logger: 'Api', message: 'Failed' } as const;
  const at = new Date('2024-03-05T12:08:09.123Z');
  // Expects 07:08 for 12:08 UTC, so the tests have to run in a time zone five hours behind UTC.
  expect(formatLogRecord({ ...line, error: 'why' }, at)).toBe(
    '{"date":"2024-03-05 07:08:09.123","level":"E","tag":"Api","message":"Failed","exception":"why"}',
  );
  expect(formatLogRecord(line, at)).not.toContain('exception');
});

test('formatLogRecord masks email addresses and tokens', () => {
  const record = formatLogRecord(
    {
      level: 'D',
      logger: 'Api',
      message: 'payload: {title: alex.s+1@wexal.test follows you}',
      error: new Error('Not a number: "eyJhbGciOiJI.eyJzdWIiOiJh.c2lnbmF0dXJl"'),
    },
    new Date(),
  );
  expect(record).toContain('{title: *** follows you}');
  // The quotes are escaped because the record is JSON.
  expect(record).toContain('Not a number: \\"***\\"');
  expect(record).not.toMatch(/wexal\.test|eyJ|c2ln/);
});

test('textForLog masks all properties that may contain personal data', () => {
  // `unset` is left out of the text entirely, not masked.
  const properties = {
    buttonText: 'Alex',
    destination: 'Sets',
    workoutId: 'w1',
    isBusy: false,
    followerName: 'Alex',
    message: 'See you at six',
    workoutName: 'Alex’s legs',
    dob: '1990-01-01',
    unset: undefined,
  };
  expect(textForLog(properties)).toBe(
    '{buttonText: ***, destination: Sets, workoutId: w1, isBusy: false, followerName: ***, message: ***, workoutName: ***, dob: ***}',
  );
});
