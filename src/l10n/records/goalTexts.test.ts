import { expect, test } from 'vitest';
import { Goal } from '#models/catalogue/goals.ts';
import { goalFigure, goalUnitLabel } from './goalTexts.ts';

const weightLoss = Goal.make({
  id: '35677646-4789-4c0e-8f97-d27ce7b998f5',
  name: 'Lose Weight',
  description: '',
});

test.each([
  [999.4, '999 J'],
  [999.6, '1 kJ'],
  [1_400, '1 kJ'],
])('goalFigure and goalUnitLabel format %d joules as %s', (joules, expected) => {
  expect(`${goalFigure(weightLoss, joules)} ${goalUnitLabel(weightLoss, joules)}`).toBe(expected);
});
