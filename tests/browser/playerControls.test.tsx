import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ControlsLayer } from '#features/player/controls/ControlsLayer.tsx';
import { useControls } from '#features/player/controls/useControls.ts';
import { createTimelinePlayer } from '#features/player/film/TimelinePlayer.ts';

const player = createTimelinePlayer();

const Film = () => (
  <ControlsLayer player={player} controls={useControls(player)} label="Film" isShort />
);

test('the controls of a film go away by themselves, but not from below the keyboard', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  render(<Film />);
  act(() => void player.video.dispatchEvent(new Event('play')));
  const [film, pause] = ['Film', 'Pause'].map((name) => page.getByRole('button', { name }));
  const wait = () => act(() => void vi.advanceTimersByTime(5_000));

  await film!.click();
  await expect.element(film!).toHaveAttribute('aria-expanded', 'true');
  wait();
  await expect.element(film!).toHaveAttribute('aria-expanded', 'false');

  await userEvent.keyboard('{Enter}{Tab}');
  await expect.element(pause!).toHaveFocus();
  wait();
  await expect.element(pause!).toHaveFocus();
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Tab}{Tab}');
  wait();
  await expect.element(film!).toHaveAttribute('aria-expanded', 'false');
});
