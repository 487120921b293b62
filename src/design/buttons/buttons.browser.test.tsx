/*
 * Renders buttons in a browser and checks what a tap does: how often the handler runs, whether the
 * focus stays and which analytics events appear. The tests share a locator that expects a single
 * button on the page. Tests of the countdown finish its animation by hand instead of waiting, and
 * tests of analytics call `listen` before they render, so that the list holds just their own
 * events.
 */
import '#design/theme/theme.css';
import { fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { trackedEvents } from '#telemetry/analytics.ts';
import { nextDrawing } from '../../../tests/byHand.ts';
import { AppButton } from './AppButton.tsx';
import type { CtaAnalytics } from './reportTap.ts';
import type { TappableProps } from './Tappable.tsx';
import { Tappable } from './Tappable.tsx';
import { LikeToggleButton } from './ToggleIconButton.tsx';

const button = page.getByRole('button');

/** Clicks immediately, without the delay of a real click. */
const tap = () => fireEvent.click(button.element());

/** Ends the countdown of a progress button, which takes eight seconds. */
const letTimeRunOut = () => {
  // `finish` throws for an animation that repeats forever, so none may run on the page at this
  // point.
  for (const animation of document.getAnimations()) animation.finish();
};

test('a progress button acts once when it is tapped before its countdown ends', async () => {
  const act = vi.fn<() => void>();
  render(<AppButton label="Continue" progressFill onTap={act} />);
  tap();
  letTimeRunOut();
  // Browsers report the end of an animation asynchronously, so a second call of `act` would come
  // after `letTimeRunOut` has returned.
  await nextDrawing();
  expect(act).toHaveBeenCalledTimes(1);
});

test('a progress button acts when its countdown ends, and ignores later taps', async () => {
  const act = vi.fn<() => void>();
  // Resolves with the first call of `act`, so the test times out if the countdown ends without an
  // effect.
  await new Promise<void>((acted) => {
    render(<AppButton label="Continue" progressFill onTap={act.mockImplementation(acted)} />);
    letTimeRunOut();
  });
  tap();
  expect(act).toHaveBeenCalledTimes(1);
});

test('a loading button ignores taps, and keeps the focus', async () => {
  const act = vi.fn<() => void>();
  const { rerender } = render(<AppButton label="Save" onTap={act} />);
  // A real click also moves the focus to the button, which the event sent by `tap` would not do.
  await button.click();
  rerender(<AppButton label="Save" onTap={act} loading />);
  await expect.element(page.getByRole('button', { name: 'loading' })).toHaveFocus();
  await button.click({ force: true });
  expect(act).toHaveBeenCalledTimes(1);
});

/** Returns a list that collects all analytics events from now on. */
function listen() {
  const events: object[] = [];
  const stop = trackedEvents.open(({ event, properties }) => events.push({ event, ...properties }));
  onTestFinished(stop);
  events.length = 0; // events from earlier tests
  return events;
}

test('LikeToggleButton names the action of the next tap, and reports the action of each tap', async () => {
  const events = listen();
  function Article() {
    const [isLiked, like] = useState(false);
    return <LikeToggleButton isOn={isLiked} onChange={like} />;
  }
  render(<Article />);
  // Without `exact`, "Like" would also match "Unlike", because names are then compared by
  // substring and without case.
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

// The text is compared with the unreported ones in lower case, so "back" is left out as well. Rows
// without `reported` expect no event at all.
test.each<ReportedTap>([
  {
    on: 'a named button',
    cta: { buttonText: 'SHOW all sets', destination: 'Sets' },
    reported: { event: 'buttonTapped', buttonText: 'Show All Sets', destination: 'Sets' },
  },
  { on: 'a Back button', cta: { buttonText: 'back' } },
  { on: 'a button without a text', cta: {} },
  { on: 'an icon with a ripple', cta: { buttonText: 'Share' }, feedback: 'ripple' },
])('Tappable reports a tap on $on as $reported', async ({ cta, feedback, reported }) => {
  const events = listen();
  render(
    <Tappable onTap={() => {}} cta={cta} feedback={feedback}>
      Tap
    </Tappable>,
  );
  await button.click();
  // `toEqual` passes over undefined properties, such as `screenTab`, but fails on additional ones
  // that have a value.
  expect(events).toEqual(reported ? [reported] : []);
});
