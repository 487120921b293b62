import { expect, test } from 'vitest';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { statFigures } from './statFigures.ts';

const noonInNewYork = parseDateTime('2024-04-10T16:00:00Z')! / 1_000;

test.each([
  ['volume', 12_345.6, '12,346 lbs'],
  ['work', 1_999, '2 kJ'],
  ['clock', 3_905, '1:05:05'],
  ['duration', 3_900, '1 h 5 m'],
  ['duration', 45, '45 s'],
  ['duration', 0, '0'],
  ['numWorkouts', 1_234.4, '1234'],
  ['percentageDifference', 12.04, '+12 %'],
  ['percentageDifference', 12.46, '+12.5 %'],
  ['percentageDifference', -3, '-3 %'],
  ['percentageDifference', -0.04, '0 %'],
  ['number', 1_234.4, '1,234'],
  ['number', 0, '—'],
  ['date', noonInNewYork, '4/10/24'],
  ['date', 1e300, '—'],
  ['weeks', 1, '1 week'],
  ['weeks', 3, '3 weeks'],
  ['text', 3.5, '3.5'],
  ['volume', NaN, '—'],
] as const)('statFigures formats %s %s as %s', (kind, value, text) => {
  const figures = statFigures(kind, value).flatMap(({ number, unit }) => [number, unit]);
  expect(figures.filter(Boolean).join(' ')).toBe(text);
});

test('statFigures returns the fallback for an unknown value', () => {
  expect(statFigures('text', undefined, '72%')).toEqual([{ number: '72%' }]);
});
