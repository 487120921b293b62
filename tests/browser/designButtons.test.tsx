import '#design/theme/theme.css';
import { fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { holdKeysBack } from '#design/buttons/holdKeysBack.ts';
import type { CtaAnalytics } from '#design/buttons/reportTap.ts';
import type { TappableProps } from '#design/buttons/Tappable.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { LikeToggleButton } from '#design/buttons/ToggleIconButton.tsx';
import { trackedEvents } from '#telemetry/analytics.ts';
import { nextDrawing } from './designByHand.ts';

const button = page.getByRole('button');

/** Taps at once, while a click of the browser's may take its time. */
const tap = () => fireEvent.click(button.element());

/** Lets the eight seconds of a progress button pass. */
const letTimeRunOut = () => {
  for (const animation of document.getAnimations()) animation.finish();
};

test('a progress button that is tapped in time acts once', async () => {
  const act = vi.fn<() => void>();
  render(<AppButton label="Continue" progressFill onTap={act} />);
  tap();
  letTimeRunOut();
  await nextDrawing();
  expect(act).toHaveBeenCalledTimes(1);
});

test('a progress button acts by itself, and not again for a finger that comes too late', async () => {
  const act = vi.fn<() => void>();
  await new Promise<void>((acted) => {
    render(<AppButton label="Continue" progressFill onTap={act.mockImplementation(acted)} />);
    letTimeRunOut();
  });
  tap();
  expect(act).toHaveBeenCalledTimes(1);
});

test('a busy button shows it, ignores taps and keeps the focus', async () => {
  const act = vi.fn<() => void>();
  const { rerender } = render(<AppButton label="Save" onTap={act} />);
  await button.click();
  rerender(<AppButton label="Save" onTap={act} loading />);
  await expect.element(page.getByRole('button', { name: 'loading' })).toHaveFocus();
  await button.click({ force: true });
  expect(act).toHaveBeenCalledTimes(1);
});

test('a button that a key disables is left only by the member', async () => {
  const act = vi.fn<() => void>();
  const reach = vi.fn<() => void>();
  function Step() {
    const [isDone, finish] = useState(false);
    act.mockImplementation(() => finish(true));
    return <Tappable label="More" onTap={isDone ? undefined : act} onFocus={reach} />;
  }
  render(<Step />);
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(button).toHaveAttribute('aria-disabled', 'true');
  expect(reach).toHaveBeenCalledTimes(1);
  fireEvent.focusOut(button.element()); // so it is told that the window is left
  await userEvent.keyboard('{Enter}');
  await expect.element(button).toHaveFocus();
  expect(act).toHaveBeenCalledTimes(1);
  await userEvent.keyboard('{Tab}');
  await expect.element(button).toBeDisabled();
});

test('a key that closes a card leads on to what comes after it', async () => {
  function Cards() {
    const [isClosed, close] = useState(false);
    return (
      <>
        <Tappable label="Before" onTap={() => {}} />
        {!isClosed && (
          <div>
            <Tappable label="Close" onTap={() => close(true)} />
            <Tappable label="More" onTap={() => {}} />
          </div>
        )}
        <Tappable label="After" onTap={() => {}} />
      </>
    );
  }
  render(<Cards />);
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(page.getByRole('button', { name: 'After' })).toHaveFocus();
});

test('a key that is held presses no second button after the one that it removes', async () => {
  onTestFinished(holdKeysBack());
  function Rows() {
    const [names, setNames] = useState(['First', 'Second', 'Third']);
    const remove = (name: string) => setNames((before) => before.filter((one) => one !== name));
    return names.map((name) => <Tappable key={name} label={name} onTap={() => remove(name)} />);
  }
  render(<Rows />);
  await userEvent.keyboard('{Tab}{Enter>3/}');
  await expect.element(page.getByRole('button', { name: 'Second' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('button', { name: 'Third' })).toHaveFocus();
});

/** What analytics learn from now on. */
function listen() {
  const events: object[] = [];
  const stop = trackedEvents.open(({ event, properties }) => events.push({ event, ...properties }));
  onTestFinished(stop);
  events.length = 0; // those of earlier tests
  return events;
}

test('a like says what a tap does, and reports what it did', async () => {
  const events = listen();
  function Article() {
    const [isLiked, like] = useState(false);
    return <LikeToggleButton isOn={isLiked} onChange={like} />;
  }
  render(<Article />);
  await page.getByRole('button', { name: 'Like', exact: true }).click();
  await page.getByRole('button', { name: 'Unlike' }).click();
  await expect.element(button).toHaveAccessibleName('Like');
  expect(events).toMatchObject([{ buttonText: 'Like' }, { buttonText: 'Unlike' }]);
});

interface ReportedTap {
  readonly on: string;
  readonly cta?: CtaAnalytics;
  readonly feedback?: TappableProps['feedback'];
  readonly reported?: object;
}

test.each<ReportedTap>([
  {
    on: 'a named button',
    cta: { buttonText: 'SHOW all sets', destination: 'Sets' },
    reported: { event: 'buttonTapped', buttonText: 'Show All Sets', destination: 'Sets' },
  },
  { on: 'a way through the app', cta: { buttonText: 'back' } },
  { on: 'a nameless button', cta: {} },
  { on: 'an icon with a ripple', cta: { buttonText: 'Share' }, feedback: 'ripple' },
])('a tap on $on reports $reported', async ({ cta, feedback, reported }) => {
  const events = listen();
  render(
    <Tappable onTap={() => {}} cta={cta} feedback={feedback}>
      Tap
    </Tappable>,
  );
  await button.click();
  expect(events).toEqual(reported ? [reported] : []);
});
