/*
 * Tests how the leaderboard scrolls and loads in a real browser, because both depend on the
 * layout. Each test begins with openLeaderboard, which signs in, renders the screen at a fixed
 * height and waits for the list to settle near the member. The tests then scroll or click, and
 * poll until the rows or positions have changed.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { signInWithPassword } from '#features/account/signIn.ts';
import { SAMPLE_PASSWORD } from '../../../mock-server/data/members/newMember.ts';
import { LeaderboardScreen } from './LeaderboardScreen.tsx';

const rows = () => [...document.querySelectorAll<HTMLElement>('[data-member]')];

/** Opens the leaderboard, and returns its list when it has scrolled to the member. */
async function openLeaderboard(): Promise<HTMLElement> {
  await signInWithPassword('active-member@wexal.test', SAMPLE_PASSWORD);
  render(
    <div style={{ height: 800, containerType: 'inline-size', containerName: 'page' }}>
      <LeaderboardScreen />
    </div>,
  );
  // The first range has at most 50 ranks, so more rows mean that the list has also been extended.
  await expect.poll(() => rows().length).toBeGreaterThan(50);
  const list = rows()[0]!.parentElement!;
  await expect.poll(() => list.scrollTop).toBeGreaterThan(64);
  return list;
}

test('the leaderboard does not jump when higher ranks are added above', async () => {
  const list = await openLeaderboard();
  // The second turn starts from rows that were themselves added above, so it also checks that the
  // list remembers its new first row.
  for (let turn = 0; turn < 2; turn++) {
    const [first] = rows();
    // This close to the top, the list requests higher ranks. The row measured next must stay where
    // it is on the screen, although others are inserted before it.
    list.scrollTop = 10;
    const before = first!.getBoundingClientRect().top;
    await expect.poll(() => rows()[0]).not.toBe(first);
    expect(first!.getBoundingClientRect().top).toBeCloseTo(before, 0);
  }
});

test('the leaderboard scrolls to the top, and back to the member', async () => {
  const list = await openLeaderboard();
  const here = list.scrollTop;
  // The spy still calls the real fetch and only records the requests from here on.
  const asked = vi.spyOn(window, 'fetch');
  await page.getByRole('button', { name: 'Scroll to the top of the leaderboard' }).click();
  await expect.poll(() => rows()[0]!.innerText).toMatch(/^\D+1\s/);
  await expect.poll(() => list.scrollTop).toBe(0);
  const addresses = asked.mock.calls.map(([address]) => address as string);
  // Only requests that extend a range contain "appendTo". Without any, the top was reached by
  // replacing the range and not by loading every rank in between.
  expect(addresses.filter((one) => one.includes('appendTo'))).toEqual([]);
  await page.getByRole('button', { name: 'Scroll to me on the leaderboard' }).click();
  // A precision of -2 accepts a difference of less than 50 pixels.
  await expect.poll(() => list.scrollTop).toBeCloseTo(here, -2);
});

test('the leaderboard loads more ranks after a failed request', async () => {
  const list = await openLeaderboard();
  // Taken before fetch is mocked. Otherwise the mock would call itself.
  const send = window.fetch.bind(window);
  let hasFailed = false;
  vi.spyOn(window, 'fetch').mockImplementation(async (address, init) => {
    if (hasFailed || !(address as string).includes('appendToBottom')) return send(address, init);
    hasFailed = true;
    return new Response(null, { status: 400 });
  });
  list.scrollTop = list.scrollHeight;
  await expect.poll(() => hasFailed).toBe(true);
  const count = rows().length;
  // showMoreRanks waits 4.25 seconds after a failure, hence the long timeout. The test doesn't
  // scroll again, so the list must retry by itself.
  await expect.poll(() => rows().length, { timeout: 20_000 }).toBeGreaterThan(count);
});
