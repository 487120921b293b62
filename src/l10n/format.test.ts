import { expect, test } from 'vitest';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import {
  formatChange,
  compactDurationParts,
  formatClockDuration,
  formatDate,
  formatDecimal,
  formatTimeOfDay,
  formatWholeNumber,
  formatWork,
  hoursMinutesParts,
} from './format.ts';

const lateInNewYork = parseDateTime('2024-04-11T02:00:00Z')!;

test.each([
  [formatWholeNumber(12_345.6), '12,345'],
  [formatWholeNumber(undefined), '0'],
  [formatDecimal(1_234.56), '1,234.6'],
  [formatDecimal(1_234.56, false), '1,235'],
  [formatChange(1_007), '+1,007'],
  [formatChange(-5), '-5'],
  [formatChange(0), '0'],
  [formatChange(2.5, 2), '2.5'],
  [formatChange(3, 2), '3'],
  [formatChange(NaN), '—'],
  [formatWork(999), '999 J'],
  [formatWork(1_999), '1 kJ'],
  [formatClockDuration(2_707.9), '45:07'],
  [formatClockDuration(3_725), '1:02:05'],
  [formatClockDuration(-1), 'N/A'],
  [compactDurationParts(3_900).join(' '), '1h 5m'],
  [compactDurationParts(86_405).join(' '), '1d 5s'],
  [compactDurationParts(0.5).join(' '), '0'],
  [hoursMinutesParts(undefined).join(' '), ''],
  [hoursMinutesParts(0.5).join(' '), '0'],
  [hoursMinutesParts(30).join(' '), '1m'],
  [hoursMinutesParts(3_620).join(' '), '1h'],
  [hoursMinutesParts(800_520).join(' '), '222h 22m'],
  [formatDate(lateInNewYork), 'Apr 10, 2024'],
  [formatDate('2024-04-10', 'EEEE'), 'Wednesday'],
  [formatTimeOfDay('0:30'), '12:30 am'],
  [formatTimeOfDay('19:05'), '7:05 pm'],
  [formatTimeOfDay('soon'), undefined],
])('%s is written %s', (text, expected) => {
  expect(text).toBe(expected);
});
