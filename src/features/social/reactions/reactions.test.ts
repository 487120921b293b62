/*
 * Runs the reaction button, its panel and the list screen inside the rendered app, against a mock
 * server whose responses can be delayed, lost or made to fail. Most tests open the feed and work
 * on its first reaction button, then compare what the member sees with what the server received.
 * The tests of the list fill the server's database before rendering.
 */
import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/** Opens the feed. The member hasn't reacted to its first workout. */
async function openFeed() {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openHomeTab('activity');
  return { app, heart: await app.control(/^Reaction/) };
}

// The first click sets a heart and the second one takes it back, even though the first may still
// be saving.
test('ReactionRow adds no reaction after a quick double tap', async () => {
  const { app, heart } = await openFeed();
  await app.user.dblClick(heart);
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('false');
});

test('ReactionRow counts a reaction before the server has responded', async () => {
  const { app, heart } = await openFeed();
  const likes = () => {
    const summary = within(heart.parentElement!).queryByLabelText(/like/);
    // parseInt stops at the first character that isn't a digit, so "1 like" gives 1.
    return Number.parseInt(summary?.getAttribute('aria-label') ?? '0'); // without reactions, the summary is hidden
  };
  const before = likes();
  // While the request hangs, a higher count can only come from the optimistic value.
  app.server.hang(endpoints.reactions);
  await app.user.click(heart);
  await expect.poll(likes).toBe(before + 1);
});

test('ReactionRow replaces the reaction, and restores the old one if that fails', async () => {
  const { app, heart } = await openFeed();
  const choose = async (name: string) => {
    // A right click opens the panel through the context menu event, without waiting for a long
    // press.
    await app.user.pointer({ target: heart, keys: '[MouseRight]' });
    await app.user.click(screen.getByRole('button', { name }));
  };
  await choose('Clap');
  await app.see(/^1 like/);
  // Switching to Fire starts with the deletion of Clap. If that fails, Fire must not be posted,
  // and the button has to show Clap again.
  app.server.fail(endpoints.reactions, 500, Infinity, 'delete');
  await choose('Fire');
  await app.see('Something went wrong. Please try again.');
  expect(heart.querySelector('[aria-label="Clap"]')).not.toBeNull();
});

test('ReactionRow shows what others see if only the response is lost', async () => {
  const { app, heart } = await openFeed();
  // The order matters: the first click adds the reaction that the second one removes.
  for (const [method, isPressed] of [
    ['post', 'true'],
    ['delete', 'false'],
  ] as const) {
    app.server.lose(endpoints.reactions, method);
    await app.user.click(heart);
    // Waits for the request, and shows that the app checks the result instead of sending the
    // change twice.
    await expect.poll(() => app.server.requests(endpoints.reactions, method)).toHaveLength(1);
    await app.dontSee('Something went wrong. Please try again.');
    expect(heart).toHaveAttribute('aria-pressed', isPressed);
  }
});

test('ReactionRow asks keyboard users to select a reaction, and returns the focus to the button', async () => {
  const { app, heart } = await openFeed();
  await app.user.pointer({ target: heart, keys: '[MouseRight]' });
  await app.see('Tap to Select a Reaction');
  await app.user.keyboard('{Escape}');
  await app.dontSee('Tap to Select a Reaction');
  await app.user.pointer({ target: heart, keys: '[MouseRight]' });
  // Moves the focus into the panel, because closing it returns the focus to the button only if it
  // was inside the row.
  screen.getByRole('button', { name: 'Clap' }).focus();
  await app.user.keyboard('{Enter}');
  expect(heart).toHaveFocus();
});

test('ReactionRow keeps the panel open after a long press, even if the browser adds a click', async () => {
  const { app, heart } = await openFeed();
  // Presses without releasing, so that the hold timer can run out and open the panel.
  await app.user.pointer({ target: heart, keys: '[TouchA>]' });
  await app.see(socialTexts.reactionPanelInstructions);
  await app.user.pointer({ target: heart, keys: '[/TouchA]' });
  const beside = within(heart.parentElement!).getByRole('button', { name: 'Close' });
  // fireEvent sends a bare click without a pointerdown, like the extra click of a browser. The
  // press still counts as held, so the panel ignores it.
  fireEvent.click(beside); // the element that covers the heart
  await app.see('Tap to Select a Reaction');
  // A real click begins with a pointerdown, which ends the held state, so this one closes the
  // panel.
  await app.user.click(beside);
  await app.dontSee('Tap to Select a Reaction');
});

test('ReactionRow shows no reaction if only the deletion of the old one has succeeded', async () => {
  const { app, heart } = await openFeed();
  await app.user.click(heart);
  // The heart must reach the server before the failure is set up, or its own post would be the one
  // that fails.
  await expect.poll(() => app.server.requests(endpoints.reactions, 'post')).toHaveLength(1);
  app.server.fail(endpoints.reactions, 400, 1, 'post');
  await app.user.pointer({ target: heart, keys: '[MouseRight]' });
  await app.user.click(screen.getByRole('button', { name: 'Fire' }));
  await app.see('Something went wrong. Please try again.');
  // The old heart is already deleted, so going back to it would be wrong.
  expect(heart).toHaveAttribute('aria-pressed', 'false');
});

test('ReactionsScreen shows one type from the list of all reactions without a request', async () => {
  const app = await renderScreen(
    'reactions',
    { workoutHistoryId: 'push-day' },
    {
      as: 'active-member',
      prepare: ({ db }) =>
        db.reactions.set(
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
  // The page of the first tab stays mounted but hidden, so the same element can be checked again
  // after returning to it.
  expect(june.closest('[hidden]')).not.toBeNull();
  await app.see(/Kofi/);
  await app.tap('All 2');
  expect(june.closest('[hidden]')).toBeNull();
  // The list of all reactions contains the single Fire reaction that the metric counts, so its tab
  // needs no second request.
  expect(app.server.requests(endpoints.reactions)).toHaveLength(1);
});

test('ReactionsScreen removes the last reaction after it was deleted', async () => {
  const page = { workoutHistoryId: 'push-day' };
  const prepare = ({ db }: MockServer) =>
    db.reactions.set(page.workoutHistoryId, new Map([['kofi', 'fire']]));
  const app = await renderScreen('reactions', page, { as: 'active-member', prepare });
  await app.see(/Kofi/);
  act(app.back);
  // Changes the database behind the app's back, while the store still holds Kofi's reaction from
  // the first visit.
  app.server.db.reactions.set(page.workoutHistoryId, new Map());
  // A slow list can't be what removes Kofi, so the count of 0 has to do it.
  app.server.slow(endpoints.reactions, 300);
  act(() => goTo('reactions', page));
  await app.see('All 0');
  await app.dontSee(/Kofi/);
});
