/*
 * Checks the list of rules for three password levels against one fixed password. The level goes
 * into the store, from which the panel reads it, so the state has to be replaced before rendering.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { PasswordDetails } from '#models/account/signUp.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { PasswordRulesPanel } from './PasswordRulesPanel.tsx';

/**
 * AAA1 has capitals and a digit but no small letter, hence one error and two completed marks.
 */
const types = ['Error Lower case', 'Completed Upper case', 'Completed Numbers'];

test.each([
  ['none', ['Completed At least 1 character in']],
  ['fair', ['Error At least 8 characters', ...types]],
  [
    'excellent',
    [
      'Error At least 10 characters',
      'Error No more than 2 identical',
      'Error Contains at least 3 of the following 4',
      ...types,
      'Error Special characters',
    ],
  ],
])('PasswordRulesPanel lists the rules of the level %s', async (passwordPolicyName, rules) => {
  const passwordDetails = PasswordDetails.make({ passwordPolicyName });
  appStore.replaceState(newAppState({ passwordDetails }));
  render(<PasswordRulesPanel password="AAA1" showFailures />);
  const rows = page.getByRole('listitem').elements();
  // Comparing the count first catches missing and surplus rows, which the loop alone could pass
  // over.
  expect(rows).toHaveLength(rules.length);
  for (const [index, row] of rows.entries()) {
    const mark = row.querySelector('svg')!.getAttribute('aria-label');
    expect(`${mark} ${row.textContent}`).toContain(rules[index]);
  }
});
