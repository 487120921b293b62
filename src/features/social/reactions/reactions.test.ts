import { screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

/** The feed, to whose first workout the member has not reacted yet. */
async function openFeed() {
  const app = await openScreen('app', {}, { as: 'active-member' });
  openHomeTab('activity');
  const [heart] = await screen.findAllByLabelText('Reaction');
  return { app, heart: heart! };
}

test('two quick taps on a heart leave none', async () => {
  const { app, heart } = await openFeed();
  await app.user.dblClick(heart);
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false');
});

test('a reaction counts before the server has answered', async () => {
  const { app, heart } = await openFeed();
  const likes = () => {
    const { ariaLabel } = within(heart.parentElement!).getByLabelText(/like/);
    return Number.parseInt(ariaLabel!);
  };
  const before = likes();
  app.cloud.hang(endpoints.reactions);
  await app.user.click(heart);
  await expect.poll(likes).toBe(before + 1);
});

test('another reaction takes the place of the first, and comes back if it fails', async () => {
  const { app, heart } = await openFeed();
  const choose = async (name: string) => {
    await app.user.pointer({ target: heart, keys: '[MouseRight]' });
    await app.user.click(screen.getByRole('button', { name }));
  };
  await choose('Clap');
  await app.see('1 like');
  app.cloud.fail(endpoints.reactions, 500, Infinity, 'delete');
  await choose('Fire');
  await app.see('Something went wrong. Please try again.');
  expect(heart.querySelector('[aria-label="Clap"]')).not.toBeNull();
});
