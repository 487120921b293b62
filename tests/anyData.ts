import { describe, expect, test } from 'vitest';
import type { MeasureText } from '#design/measure/measure.ts';
import type { Size } from '#models/size.ts';

interface Item {
  readonly at: number;
  readonly value: number;
}

/** Measures text as if each letter were 6 pixels wide. */
export const measureText: MeasureText = (text) => ({
  width: 6 * Math.max(...text.split('\n').map((line) => line.length)),
  height: 10,
});

const days = (...values: number[]): Item[] => values.map((value, index) => ({ at: index, value }));

const unusualData: Record<string, readonly Item[]> = {
  'no points': [],
  'one point': days(40),
  zeros: days(0, 0, 0),
  'equal values': days(7, 7, 7),
  'values below 0': days(-5, -80, 12),
  'no numbers': days(NaN, 5, Infinity),
  'the largest numbers': days(Number.MAX_VALUE, 1, -Number.MAX_VALUE),
  'the same time for all points': [10, 20, 30].map((value) => ({ at: 3, value })),
  'unsorted times': [5, 1, NaN, 3].map((at) => ({ at, value: at })),
};

/** Returns all numbers of a layout that can't be drawn, with their paths. */
const invalidNumbers = (model: unknown, path = ''): string[] => {
  if (typeof model === 'number') return Number.isFinite(model) ? [] : [`${path}: ${model}`];
  if (typeof model !== 'object' || model === null) return [];
  return Object.entries(model).flatMap(([key, part]) =>
    key === 'item' ? [] : invalidNumbers(part, `${path}.${key}`),
  );
};

/** Tests that a chart's layout can be drawn with unusual data and sizes. */
export function testAnyData(layout: (items: readonly Item[], size: Size) => unknown): void {
  describe('can be drawn', () => {
    test.each(Object.entries(unusualData))('with %s', (_, items) => {
      expect(invalidNumbers(layout(items, { width: 327, height: 200 }))).toEqual([]);
      expect(invalidNumbers(layout(items, { width: 0, height: 0 }))).toEqual([]);
    });
  });
}
