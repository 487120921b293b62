/*
 * Runs the real page animations in a browser, with a list and a details page that share a picture.
 * The tests pause or finish animations to reach an exact moment, then close the page or deliver
 * its code, and look at the frame and the flying picture.
 */
import '#design/theme/theme.css';
import { render, screen } from '@testing-library/react';
import type { FunctionComponent, ReactNode } from 'react';
import { expect, test } from 'vitest';
import { HeroTransition } from '#design/motion/HeroTransition.tsx';
import type { Page } from '#navigation/pages.ts';
import { pageWith } from '#navigation/pages.ts';
import { byHand, nextDrawing } from '../../../tests/byHand.ts';
import { LazyScreen } from './LazyScreen.tsx';
import { PageStack } from './PageStack.tsx';

/**
 * Both pages use the same tag with different heights, 40 and 200, so the height of the flying
 * picture tells how far it has come.
 */
const Picture = ({ height }: { readonly height: number }) => (
  <HeroTransition tag="squat">
    <div style={{ height }} />
  </HeroTransition>
);

const Details = () => (
  <main style={{ height: '100%', overflow: 'auto' }}>
    <Picture height={200} />
    <p style={{ height: 900 }}>About</p>
  </main>
);

const list = pageWith(() => <Picture height={40} />, {}, '/app');
const details = pageWith(Details, {}, '/app', { transition: 'fade' });

const wrapper = ({ children }: { readonly children: ReactNode }) => (
  <div style={{ height: 400 }}>{children}</div>
);

/** Opens the page above the list. */
function open(page: Page) {
  // Renders the list alone first. If both pages were there from the start, the stack would count
  // as new and no page would be "entering".
  const { rerender } = render(<PageStack pages={[list]} />, { wrapper });
  rerender(<PageStack pages={[list, page]} />);
  return {
    frame: document.querySelector('[data-movement=entering]')!,
    goBack: () => rerender(<PageStack pages={[list]} />),
  };
}

/** Returns the images that move above the pages. */
const flying = () => Array.from(document.querySelectorAll('body > [class*=flying]'));

test('a page that closes before it has appeared stays invisible, and its image returns', async () => {
  const { frame, goBack } = open(details);
  await nextDrawing();
  const [flight] = flying()[0]!.getAnimations();
  flight!.pause();
  // Stops the flight on its way, so that the height measured next is one between two known states.
  flight!.currentTime = 180;
  const { height } = flying()[0]!.getBoundingClientRect();
  goBack();
  expect(getComputedStyle(frame).opacity).toBe('0');
  expect(flying()).toHaveLength(1);
  const [wayBack] = flying()[0]!.getAnimations();
  wayBack!.pause();
  wayBack!.currentTime = 0;
  // The way back must begin where the first flight was interrupted, to within half a pixel, or the
  // picture would jump.
  expect(flying()[0]!.getBoundingClientRect().height).toBeCloseTo(height, 0);
  await expect.poll(() => frame.isConnected).toBe(false);
});

test('a page closes without its image when that has scrolled out of view', async () => {
  const { frame, goBack } = open(details);
  // Completes the opening first, so that the animations found later come from closing.
  for (const animation of document.getAnimations()) animation.finish();
  await expect.poll(flying).toEqual([]);
  // Leaves only 10 of the picture's 200 pixels in view.
  frame.querySelector('main')!.scrollTop = 190;
  goBack();
  expect(frame.getAnimations()).not.toEqual([]);
  expect(flying()).toEqual([]);
});

test('a page moves in when its code has loaded', async () => {
  const code = byHand<FunctionComponent>();
  const load = () => code.promise;
  const { frame } = open(pageWith(() => <LazyScreen load={load} props={{}} />, {}, '/app'));
  const states = () =>
    new Set(frame.getAnimations({ subtree: true }).map(({ playState }) => playState));
  // While the code is awaited, `holdPage` has paused the animations in the frame. They play again
  // when its hidden element is removed.
  expect(states()).toEqual(new Set(['paused']));
  code.resolve(() => <p>Loaded</p>);
  await screen.findByText('Loaded');
  // Depending on the time that has passed, the animations may be running or gone, so the test only
  // rules out paused ones.
  expect(states()).not.toContain('paused');
});
