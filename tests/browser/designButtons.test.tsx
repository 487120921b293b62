import '#design/theme/theme.css';
import { fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { AppButton } from '#design/buttons/AppButton.tsx';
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
