import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

/** The feed, to whose first workout the member has not reacted yet. */
async function openFeed() {
  const app = await openScreen('app', {}, { as: 'active-member' });
  openHomeTab('activity');
  return { app, heart: await app.control(/^Reaction/) };
}

test('two quick taps on a heart leave none', async () => {
  const { app, heart } = await openFeed();
  await app.user.dblClick(heart);
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false');
});

test('a reaction counts before the server has answered', async () => {
  const { app, heart } = await openFeed();
  const likes = () => {
    const summary = within(heart.parentElement!).queryByLabelText(/like/);
    return Number.parseInt(summary?.getAttribute('aria-label') ?? '0'); // without any it isn't there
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
  await app.see(/^1 like/);
  app.cloud.fail(endpoints.reactions, 500, Infinity, 'delete');
  await choose('Fire');
  await app.see('Something went wrong. Please try again.');
  expect(heart.querySelector('[aria-label="Clap"]')).not.toBeNull();
});

test('who opens the reactions without a finger is asked for a tap, and is back on the heart after it', async () => {
  const { app, heart } = await openFeed();
  await app.user.pointer({ target: heart, keys: '[MouseRight]' });
  await app.see('Tap to Select a Reaction');
  await app.user.keyboard('{Escape}');
  await app.dontSee('Tap to Select a Reaction');
  await app.user.pointer({ target: heart, keys: '[MouseRight]' });
  screen.getByRole('button', { name: 'Clap' }).focus();
  await app.user.keyboard('{Enter}');
  expect(heart).toHaveFocus();
});

test('the reactions stay open after a long touch, even if the browser ends it with a click', async () => {
  const { app, heart } = await openFeed();
  await app.user.pointer({ target: heart, keys: '[TouchA>]' });
  await app.see(socialTexts.reactionPanelInstructions);
  await app.user.pointer({ target: heart, keys: '[/TouchA]' });
  const beside = within(heart.parentElement!).getByRole('button', { name: 'Close' });
  fireEvent.click(beside); // the element that now covers the heart
  await app.see('Tap to Select a Reaction');
  await app.user.click(beside);
  await app.dontSee('Tap to Select a Reaction');
});

test('a reaction that could only be taken back is gone', async () => {
  const { app, heart } = await openFeed();
  await app.user.click(heart);
  await expect.poll(() => app.cloud.requests(endpoints.reactions, 'post')).toHaveLength(1);
  app.cloud.fail(endpoints.reactions, 400, 1, 'post');
  await app.user.pointer({ target: heart, keys: '[MouseRight]' });
  await app.user.click(screen.getByRole('button', { name: 'Fire' }));
  await app.see('Something went wrong. Please try again.');
  expect(heart).toHaveAttribute('aria-pressed', 'false');
});

test('who reacted in one way is known from the list of all, which stays as it was', async () => {
  const app = await openScreen(
    'reactions',
    { workoutHistoryId: 'push-day' },
    {
      as: 'active-member',
      given: ({ world }) =>
        world.reactions.set(
          'push-day',
          new Map([
            ['june', 'clap'],
            ['kofi', 'fire'],
          ]),
        ),
    },
  );
  const june = await app.see('JuneC822');
  await app.tap(/Fire/);
  expect(june.closest('[hidden]')).not.toBeNull();
  await app.see(/Kofi/);
  await app.tap('All 2');
  expect(june.closest('[hidden]')).toBeNull();
  expect(app.cloud.requests(endpoints.reactions)).toHaveLength(1);
});

test('who has taken back the only reaction is on the list no more', async () => {
  const page = { workoutHistoryId: 'push-day' };
  const given = ({ world }: LocalCloud) =>
    world.reactions.set(page.workoutHistoryId, new Map([['kofi', 'fire']]));
  const app = await openScreen('reactions', page, { as: 'active-member', given });
  await app.see(/Kofi/);
  act(app.back);
  app.cloud.world.reactions.set(page.workoutHistoryId, new Map());
  app.cloud.slow(endpoints.reactions, 300);
  act(() => goTo('reactions', page));
  await app.see('All 0');
  await app.dontSee(/Kofi/);
});
