import { expect, test } from 'vitest';
import type { NavTab } from '#models/navigation/choices.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { renderScreen } from '../renderScreen.tsx';
import { unclearControls } from './spokenNames.ts';

test.each<readonly [NavTab, RegExp]>([
  ['activity', /^Profile: /],
  ['explore', /^Save/],
  ['workoutBuilder', /^Utility Menu: /],
])('screen readers can distinguish the controls on the %s tab', async (tab, sign) => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openHomeTab(tab);
  await app.see(sign);
  expect(unclearControls(document.body)).toEqual([]);
});
