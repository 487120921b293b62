/*
 * Checks scrolling, keyboard use, reporting and kept pages of the tabs in a browser, since the
 * results depend on real layout. Most tests render the same sample: a 600 pixel high page whose
 * tabs start below a 300 pixel spacer, with tab pages of very different heights. They scroll the
 * page's main element, switch tabs, and then measure positions or read the texts.
 */
import '#design/theme/theme.css';
import { act, render } from '@testing-library/react';
import { useRef } from 'react';
import { flushSync } from 'react-dom';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { useIsNearViewport } from '#design/images/useNearViewport.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { usePageVisible } from '#navigation/pageContext.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { TabsView } from './TabsView.tsx';

const tab = (name: string) => page.getByRole('tab', { name, exact: true });
const scroller = () => page.getByRole('main').element();
const topOf = (element: Element) => element.getBoundingClientRect().top;

/** Shows its height, and whether its page is visible. */
const Lines = ({ height }: { readonly height: number }) => (
  <p style={{ height }}>{`${height} high, ${usePageVisible() ? 'seen' : 'hidden'}`}</p>
);

interface SampleProps {
  readonly keepPagesAlive?: boolean;
  readonly hasMoreBelow?: boolean;
  readonly onTabSelected?: (index: number) => void;
}

/** Tabs below a heading that scrolls away. */
const Sample = (props: SampleProps) => (
  <div style={{ height: 600 }}>
    <PageScaffold title="Progress">
      <div style={{ height: 300 }} />
      <TabsView
        {...props}
        tabs={[
          { name: 'Week', page: <Lines height={3000} /> },
          { name: 'Month', page: <Lines height={2000} /> },
          { name: 'Year', page: <Lines height={10} /> },
        ]}
      />
      {props.hasMoreBelow && <h2 style={{ height: 2000 }}>Stats</h2>}
    </PageScaffold>
  </div>
);

test('a new tab starts right below the tab bar, which does not move', async () => {
  render(<Sample />);
  const bar = page.getByRole('tablist').element();
  await tab('Month').click();
  // Nothing was scrolled yet, so opening a tab must not scroll either.
  expect(scroller().scrollTop).toBe(0);

  // Month is open at first, so both steps are real changes. Year is only 10 pixels high, which
  // checks that the bar stays put even when the new page can't fill the screen.
  for (const name of ['Week', 'Year']) {
    // 1200 is well past the spacer, so the bar sticks at 56. It is 48 high, which puts the panel
    // at 104.
    scroller().scrollTo(0, 1200);
    expect(topOf(bar)).toBe(56);
    await tab(name).click();
    expect(topOf(bar)).toBe(56);
    expect(topOf(page.getByRole('tabpanel').element())).toBe(56 + 48);
  }
});

test('the content below the tabs moves up immediately when a short tab opens', async () => {
  render(<Sample hasMoreBelow />);
  scroller().scrollTo(0, 1200);
  await tab('Year').click();
  // Both positions are read once, without polling, so a gap that closes only later would fail the
  // test.
  const { bottom } = page.getByText('10 high').element().getBoundingClientRect();
  expect(topOf(page.getByText('Stats').element())).toBe(bottom);
});

test('TabsView restores the scroll position of each tab with keepPagesAlive', async () => {
  render(<Sample keepPagesAlive />);
  scroller().scrollTo(0, 1200);
  await tab('Month').click();
  // The words "seen" and "hidden" come from `usePageVisible`, so these lines check what a page is
  // told as well as what is displayed.
  await expect.element(page.getByText('2000 high, seen')).toBeVisible();
  await expect.element(page.getByText('3000 high, hidden')).not.toBeVisible();
  // An offset other than the 1200 of Week, so that a mix-up of the two tabs would show.
  scroller().scrollTo(0, 700);
  await tab('Week').click();
  expect(scroller().scrollTop).toBe(1200);
  await tab('Month').click();
  expect(scroller().scrollTop).toBe(700);
});

test('tabs can be selected with keys, and only changes are reported', async () => {
  const chosen: number[] = [];
  const events: unknown[] = [];
  const stop = trackedEvents.open(({ event, properties }) => events.push([event, properties]));
  events.length = 0; // events from earlier tests
  render(<Sample onTabSelected={(index) => chosen.push(index)} />);
  await tab('Week').click();
  // From the first tab, the left arrow wraps around to Year, index 2, and Home returns to Week,
  // index 0.
  await userEvent.keyboard('{ArrowLeft}{Home}');
  stop();
  await expect.element(tab('Week')).toHaveFocus();
  await expect.element(tab('Week')).toHaveAttribute('aria-selected', 'true');
  // The tap on Week, which was open already, still calls `onTabSelected` with 0 but tracks no
  // event. Hence three calls and two events.
  expect(chosen).toEqual([0, 2, 0]);
  expect(events).toEqual([
    ['tabSelected', { previousTab: 'Week', tabName: 'Year' }],
    ['tabSelected', { previousTab: 'Year', tabName: 'Week' }],
  ]);
});

/**
 * Its text is there only while the hook returns true, so an empty paragraph would reveal that the
 * content was dropped.
 */
function NearLine() {
  const element = useRef<HTMLParagraphElement>(null);
  return <p ref={element}>{useIsNearViewport(element) && 'Near'}</p>;
}

/** Waits until all intersection observers have reported. */
const visibilityIsReported = () =>
  new Promise((resolve) => {
    // A new observer reports once even if nothing changes, which makes it a signal that a round of
    // observations took place. The timeout lets the other callbacks of that round finish first.
    new IntersectionObserver(() => setTimeout(resolve)).observe(document.body);
  });

test('a tab that is being hidden keeps the content that was near the viewport', async () => {
  const tabs = [
    { name: 'Week', page: <NearLine /> },
    { name: 'Month', page: 'Short' },
  ];
  render(<TabsView keepPagesAlive tabs={tabs} />);
  await expect.element(page.getByText('Near')).toBeVisible();
  // Taken before the switch, so that the checks at the end look at this same element and not at a
  // new one.
  const line = page.getByText('Near').element();
  const month = tab('Month').element() as HTMLElement;
  await act(async () => {
    // `flushSync` hides the page in the document at once, so the observers find the line out of
    // view while `act` still holds back deferred updates. In that interval the line could lose its
    // text.
    flushSync(() => month.click());
    await visibilityIsReported(); // deferred updates run after `act`
  });
  expect(line).not.toBeVisible();
  expect(line).toHaveTextContent('Near');
});
