/*
 * Checks in a real browser when the player controls are visible and whether their boxes fit the
 * screen, as both depend on actual focus and layout. One player serves the whole module, and no
 * film is loaded into it: the first test sends its video element an event instead. That test steps
 * a fake clock past the hide timer, while the other two compare the edges of rendered boxes.
 */
import '#design/theme/theme.css';
import { act, render } from '@testing-library/react';
import { SkipForward } from 'lucide';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { createTimelinePlayer } from '#features/player/video/TimelinePlayer.ts';
import { TransportControls } from '#features/player/workout/TransportControls.tsx';
import { Workout } from '#models/catalogue/workout.ts';
import { microseconds } from '#models/kernel/dateTime.ts';
import type { Timing } from '#models/player/section.ts';
import { zeroTime } from '#models/player/timeFraction.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { storeActions } from '#store/appStore.ts';
import css from '#features/player/workout/MobilePlayerScreen.module.css';
import { ControlsLayer, PlayerButton } from './ControlsLayer.tsx';
import { HeadsUpDisplay } from './HeadsUpDisplay.tsx';
import { useControls } from './useControls.ts';

const player = createTimelinePlayer();

/**
 * A component of its own, because `useControls` is a hook and has to run inside a render.
 */
const Film = () => (
  <ControlsLayer player={player} controls={useControls(player)} label="Film" isShort />
);

test('the controls of a video disappear after a while, unless one of them has the keyboard focus', async () => {
  // Fakes just the two functions that `useControls` hides the controls with.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  render(<Film />);
  // The hide timer doesn't run while the pace is paused, so the player must first count as
  // playing.
  act(() => void player.video.dispatchEvent(new Event('play')));
  const [video, pause] = ['Film', 'Pause'].map((name) => page.getByRole('button', { name }));
  // Longer than the 3,000 ms for which `useControls` shows the controls.
  const wait = () => act(() => void vi.advanceTimersByTime(5_000));

  await video!.click();
  await expect.element(video!).toHaveAttribute('aria-expanded', 'true');
  wait();
  await expect.element(video!).toHaveAttribute('aria-expanded', 'false');

  // Enter on the focused video button shows the controls again, and Tab moves into them. That
  // focus has to outlast the wait.
  await userEvent.keyboard('{Enter}{Tab}');
  await expect.element(pause!).toHaveFocus();
  wait();
  await expect.element(pause!).toHaveFocus();
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Tab}{Tab}');
  wait();
  await expect.element(video!).toHaveAttribute('aria-expanded', 'false');
});

const root = document.documentElement;
// The root style and the viewport outlast a test, so the next one would inherit them.
afterEach(async () => {
  root.removeAttribute('style');
  await page.viewport(412, 915);
});

test('a long name of a chapter stays on the screen', async () => {
  await page.viewport(320, 640);
  const label = 'Hamstring Demonstration';
  const { getByText } = render(
    <PlayerButton icon={SkipForward} place="fifth" isNamed label={label} onTap={() => {}} />,
  );
  expect(getByText(label).getBoundingClientRect().right).toBeLessThan(320);
});

const words: Timing = {
  id: 'words',
  mediaId: 'words',
  start: zeroTime,
  end: zeroTime,
  insertion: zeroTime,
  subtitle: 'Go',
};
const timeline = TimelineFull.make({ id: 'workout', audioTimings: [words] });
/**
 * A copy with the same state and video, whose `timeline` answers without a load.
 */
const spoken = { ...player, timeline: () => timeline };

function Player() {
  const controls = useControls(spoken);
  return (
    <main className={css.page}>
      <TransportControls
        player={spoken}
        controls={controls}
        workout={Workout.make({})}
        captions={{ areOn: true, toggle: () => {} }}
        elapsedDuration={() => microseconds(0)}
        onEndWorkout={() => {}}
      />
      <HeadsUpDisplay player={spoken} controls={controls} />
    </main>
  );
}

test('the remaining time does not overlap the buttons on a small phone in landscape orientation', async () => {
  storeActions().setFeatureFlagOverrides(new Map([['mobile_closed_caption', true]]));
  await page.viewport(568, 320);
  root.style.fontSize = '200%';
  const { getByRole, getByText } = render(<Player />);
  const boxOf = (element: Element) => element.getBoundingClientRect();
  // Nobody has tapped to show the controls here, so `hidden` lets the query find buttons outside
  // the accessibility tree. Their boxes can still be measured.
  const [captions, end] = ['Closed Captions', 'End Workout'].map((name) =>
    boxOf(getByRole('button', { name, hidden: true })),
  );
  expect(captions!.right).toBeLessThan(end!.left);
  expect(end!.right).toBeLessThan(boxOf(getByText('Min').parentElement!).left);
});
