/*
 * Checks where the value axis puts its labels, which ones it leaves out, and how much width they
 * need.
 */
import { expect, test } from 'vitest';
import { measureText } from '../../../../tests/anyData.ts';
import { axisGutter, valueAxis } from './valueAxis.ts';

/**
 * The plot ends at 110, so four ticks are 30 px apart, and 100 units of the range take 30 px.
 */
const plot = { left: 24, top: 20, width: 200, height: 90 };
const axis = { range: [0, 300], tickCount: 4, tickLabelText: String } as const;

test('valueAxis places the ticks from the top down, and only labels whole numbers', () => {
  const { labels } = valueAxis(axis, plot);
  expect(labels.map(({ text, y }) => [text, y])).toEqual([
    ['300', 20],
    ['200', 50],
    ['100', 80],
    ['0', 110],
  ]);
  // The inner ticks are at 66.7 and 33.3, which are not whole and get no label.
  const uneven = valueAxis({ ...axis, range: [0, 100] }, plot);
  expect(uneven.labels.map(({ text }) => text)).toEqual(['100', '0']);
});

// Labels closer than 9 px to the reference line are dropped. 250 lies at 35, 15 px from both
// neighbors, but 210 lies at 47, only 3 px from the label of 200.
test.each([
  ['far from the ticks', 250, ['300', '200', '100', '0', 'PR']],
  ['just above a tick', 210, ['300', '100', '0', 'PR']],
  ['at a tick', 200, ['300', '100', '0', 'PR']],
])('valueAxis does not cover the label of a reference line %s', (_, value, texts) => {
  const { labels } = valueAxis({ ...axis, reference: { value, label: 'PR' } }, plot);
  expect(labels.map(({ text }) => text)).toEqual(texts);
});

test('valueAxis places a single tick at the top, and supports an axis without ticks', () => {
  expect(valueAxis({ ...axis, tickCount: 1 }, plot).labels).toMatchObject([{ text: '300', y: 20 }]);
  expect(valueAxis({ ...axis, tickCount: 0 }, plot).labels).toEqual([]);
});

// The first width is the minimum. The second is the widest label plus a gap of 8 px, rounded up.
test('axisGutter leaves more room for long labels', () => {
  expect(axisGutter({ ...axis, range: [0, 3] }, measureText)).toBe(24);
  expect(axisGutter({ ...axis, range: [0, 300_000] }, measureText)).toBe(44);
});
