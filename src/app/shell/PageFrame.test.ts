/*
 * Checks that a page's group and the document title carry the same name. Without a heading,
 * "captureSelfie" is split before its capital and becomes "Capture Selfie".
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { renderScreen, waitUntil } from '../../../tests/renderScreen.tsx';

test.each([
  ['captureSelfie', 'Capture Selfie'], // has no heading
  ['help', 'Help'],
  ['app', 'Home'],
] as const)('PageFrame names the page %s for screen readers', async (page, name) => {
  await renderScreen(page, {}, { as: 'active-member' });
  await waitUntil(() => {
    screen.getByRole('group', { name });
    expect(document.title).toBe(`${name} – Wexal`);
  });
});
