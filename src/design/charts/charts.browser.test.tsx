/*
 * Runs the chart components in a real browser, because the assertions depend on real layout,
 * scrolling and focus. Each test renders a chart in a fixed or default width, drives it with
 * clicks, keys, scrolling or pointer events, and then reads texts, ARIA values and positions on
 * screen. The small helpers below find elements by test id, role or nesting. Anything that moves
 * over time is polled instead of checked at once.
 */
import '#design/theme/theme.css';
import { fireEvent, render, screen } from '@testing-library/react';
import type { CSSProperties } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { PagedColumnChart } from './PagedColumnChart.tsx';
import { PagingChartCarousel } from './PagingChartCarousel.tsx';
import { ScrollableColumnChart } from './ScrollableColumnChart.tsx';
import { SteppedRangeLineChart } from './SteppedRangeLineChart.tsx';
import { VolumeLineChart } from './VolumeLineChart.tsx';
import { WeeklyMetricBarChart } from './WeeklyMetricBarChart.tsx';
import { ZoomableBarChart } from './ZoomableBarChart.tsx';

/**
 * Everything except count is handed on to the chart. The items are their own indices with the
 * value 100 + index, so column 3 must read "103 lbs".
 */
interface ColumnsProps {
  readonly count: number;
  readonly selectedIndex?: number;
  readonly onNearEnd?: () => void;
}

/** A chart without its animation, at whose start the columns have no height to click on. */
const Columns = ({ count, ...more }: ColumnsProps) => (
  <div style={{ width: 327, '--grow': '0ms' } as CSSProperties}>
    <ScrollableColumnChart
      label="Volume"
      items={Array.from({ length: count }, (_, index) => index)}
      height={213}
      yValue={(index) => 100 + index}
      labelText={String}
      titleText={(index) => `Day ${index}`}
      tickLabelText={String}
      valueLabelText={(value) => `${value} lbs`}
      emptyText="Nothing yet"
      {...more}
    />
  </div>
);

/**
 * The index is that of the item, not the position on screen. The zoomable chart gives its bars the
 * same test ids, so this helper works there too.
 */
const column = (index: number) => screen.getByTestId(`e2e:column-chart-bar-${index}`);
/**
 * Throws unless exactly one slider is on the page, so a test can show only one chart at a time.
 */
const slider = () => screen.getByRole('slider');
/**
 * Relies on the slider being nested two levels below the scrolling element. An extra wrapper in
 * the chart would make this return the wrong element.
 */
const scroller = () => slider().parentElement!.parentElement!;
/**
 * Measured from the left edge of the window, so subtract the place of a container to get a
 * position within it.
 */
const placeOf = (element: Element) => element.getBoundingClientRect().left;

test('a tap selects a column, and the phone vibrates', async () => {
  const vibrate = vi.spyOn(navigator, 'vibrate');
  render(<Columns count={40} />);
  // Forced, so that the click doesn't wait for the checks that the element can be clicked.
  await userEvent.click(column(3), { force: true });
  expect(screen.getByText('103 lbs')).toBeVisible();
  expect(slider()).toHaveAttribute('aria-valuetext', 'Day 3: 103 lbs');
  expect(vibrate).toHaveBeenCalledTimes(1);
  // A second tap on the selected column changes nothing, so the count of vibrations must stay at
  // 1.
  await userEvent.click(column(3), { force: true });
  expect(vibrate).toHaveBeenCalledTimes(1);
});

test('arrow keys select older columns on the left, and scroll them into view', async () => {
  render(<Columns count={40} selectedIndex={8} />);
  slider().focus();
  // Left moves to a higher index: 8 goes to 11 after three presses, and Right returns to 10, whose
  // value is 110.
  await userEvent.keyboard('{ArrowLeft}{ArrowLeft}{ArrowLeft}{ArrowRight}');
  expect(screen.getByText('110 lbs')).toBeInTheDocument();
  await expect.poll(() => placeOf(column(10))).toBeGreaterThan(placeOf(scroller()));
});

test('a column chart loads older columns before its end is reached, and does not jump', async () => {
  const onNearEnd = vi.fn<() => void>();
  const { rerender } = render(<Columns count={40} selectedIndex={2} onNearEnd={onNearEnd} />);
  // An instant scroll skips the animation. Waiting for two frames gives the scroll event and the
  // drawing that follows it time to happen before the next assertion.
  const scrollTo = async (left: number) => {
    scroller().scrollTo({ left, behavior: 'instant' });
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
  };
  // Offsets are negative because the chart starts at its right edge, with the newest column at 0.
  // 100 pixels to the left is still far from the oldest of the 40 columns, while 700 is near
  // enough to ask for more.
  await scrollTo(-100);
  expect(onNearEnd).not.toHaveBeenCalled();
  await scrollTo(-700);
  expect(onNearEnd).toHaveBeenCalled();
  // Column 25 stands for what the member is looking at. The 50 added columns have higher indices
  // and go to its left, so it must stay where it is, to within half a pixel.
  const before = placeOf(column(25));
  rerender(<Columns count={90} selectedIndex={2} />);
  // A fixed wait instead of a poll, since a poll would pass at once and miss a jump that comes
  // late.
  await new Promise((drawn) => setTimeout(drawn, 100));
  expect(placeOf(column(25))).toBeCloseTo(before, 0);
});

test('a column chart drops the selection when the selected column is removed', () => {
  const { rerender } = render(<Columns count={5} selectedIndex={4} />);
  expect(screen.getByText('104 lbs')).toBeInTheDocument();
  // Index 4 no longer exists among 3 items, so no value may remain, not even that of a neighbor.
  rerender(<Columns count={3} selectedIndex={4} />);
  expect(screen.queryByText(/lbs/)).toBeNull();
});

test('a column chart keeps the selection when the tapped column cannot be selected', () => {
  render(
    <div style={{ width: 327 }}>
      <PagedColumnChart
        label="Volume"
        series={new Map([['Week 1', [500, 0, 700]]])}
        height={225}
        yValue={(value) => value}
        titleText={() => 'Workout'}
        tickLabelText={String}
        valueLabelText={(value) => `${value} lbs`}
        tickCount={5}
        emptyText="Nothing yet"
        selectedIndex={0}
        onBarSelected={(value) => value > 0}
      />
    </div>,
  );
  // The value of this column is 0, for which onBarSelected returns false, so the 500 of the first
  // column stays. The tap on 700 afterwards shows that accepted taps do change the selection.
  fireEvent.click(column(1), { clientX: placeOf(column(1)) });
  expect(screen.getByText('500 lbs')).toBeInTheDocument();
  fireEvent.click(column(2), { clientX: placeOf(column(2)) });
  expect(screen.getByText('700 lbs')).toBeInTheDocument();
});

test('the carousel changes the page by button and by swipe, and loads the pages where the member stops', async () => {
  const onPageChanged = vi.fn<(page: number) => void>();
  const onPageViewed = vi.fn<(page: number) => void>();
  render(
    <div style={{ width: 300, height: 200 }}>
      <PagingChartCarousel
        initialPage={4}
        lastPageIndex={4}
        pageLabel={(page) => `Week ${page}`}
        pageBuilder={(page) => <p>Chart {page}</p>}
        onPageChanged={onPageChanged}
        onPageViewed={onPageViewed}
        previousLabel="Previous"
        nextLabel="Next"
      />
    </div>,
  );
  // A page has arrived when its text is at the left edge of the window, so this also waits for the
  // end of the scrolling.
  const seesPage = (page: number) =>
    expect.poll(() => Math.round(placeOf(screen.getByText(`Chart ${page}`)))).toBe(0);
  await seesPage(4);
  expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();

  const previous = screen.getByRole('button', { name: 'Previous' });
  // The three taps don't wait for the scrolling between them. Each must count from the page that
  // the previous tap chose, not from the one still on screen.
  for (let taps = 0; taps < 3; taps++) fireEvent.click(previous);
  await seesPage(1);
  // The initial page is reported as well, followed by each page that a tap leads to.
  expect(onPageChanged.mock.calls.flat()).toEqual([4, 3, 2, 1]);
  // Page 2 was only passed on the way to 1, so it must not be reported as viewed.
  await expect.poll(() => onPageViewed.mock.calls.flat()).toEqual([4, 3, 1]);

  const pages = screen.getByText('Chart 1').parentElement!.parentElement!;
  fireEvent.click(previous);
  // The wheel stands for the member taking over during the scroll to page 0. The label must then
  // follow the scroll position: 600 pixels is page 2, as each page is 300 wide.
  fireEvent.wheel(pages); // the carousel is still scrolling
  pages.scrollTo({ left: 600 });
  await expect.poll(() => screen.getByText('Week 2')).toBeVisible();
  pages.scrollTo({ left: 0 });
  await expect.poll(() => screen.getByText('Week 0')).toBeVisible();
  expect(screen.queryByRole('button', { name: 'Previous' })).toBeNull();
});

test('the Previous button keeps the focus on the first page, and does nothing', async () => {
  render(
    <PagingChartCarousel
      initialPage={1}
      lastPageIndex={4}
      pageLabel={(page) => `Week ${page}`}
      pageBuilder={() => undefined}
      previousLabel="Previous"
      nextLabel="Next"
    />,
  );
  await userEvent.tab();
  // The first Enter goes from page 1 to page 0, and the second has no page to go to. The button
  // has to stay while it has the focus; in the test above, where it was never focused, it
  // disappears on page 0.
  await userEvent.keyboard('{Enter}{Enter}');
  expect(screen.getByText('Week 0')).toBeVisible();
  expect(screen.getByRole('button', { name: 'Previous' })).toHaveFocus();
});

test('a line chart shows the last point that the finger has passed, and the nearest one on release', () => {
  const line = (items: readonly number[]) => (
    <div style={{ width: 325 }}>
      <SteppedRangeLineChart
        label="Strength Score"
        items={items}
        height={200}
        xValue={(index) => index}
        yValue={(index) => 410 + index}
        xLabel={(index) => `Day ${index}`}
        yLabel={String}
        step={20}
        emptyText="Nothing yet"
      />
    </div>
  );
  const { rerender } = render(line([0, 1, 2, 3]));
  const area = slider().nextElementSibling!;
  // With a width of 325, the four points are at 24, 124, 224 and 324 pixels, so the x passed to
  // the function below counts from the first point.
  const left = placeOf(area) + 24; // the points are 100 pixels apart
  const at = (x: number) => ({ pointerId: 1, clientX: left + x });
  // The browser rejects capturing a pointer that isn't really active, and the pointer of a
  // simulated event isn't.
  vi.spyOn(Element.prototype, 'setPointerCapture').mockReturnValue();
  const shown = () =>
    [...area.querySelectorAll('p')].map(({ textContent }) => textContent).join(': ');

  expect(shown()).toBe('Day 3: 413');
  fireEvent.pointerDown(area, at(10));
  expect(shown()).toBe('Day 0: 410');
  // 180 is past the point at 100 but not yet at 200, so Day 1 is shown while the finger is down.
  // On release at the same place, the nearest point is 200, which is Day 2.
  fireEvent.pointerMove(area, at(180));
  expect(shown()).toBe('Day 1: 411');
  fireEvent.pointerUp(area, at(180));
  expect(shown()).toBe('Day 2: 412');
  expect(slider()).toHaveAttribute('aria-valuetext', 'Day 2: 412');
  // The finger has been lifted, so a move must no longer change the selection.
  fireEvent.pointerMove(area, at(10));
  expect(shown()).toBe('Day 2: 412');

  fireEvent.pointerDown(area, at(10));
  rerender(line([0, 1])); // a rotated phone shows fewer points
  expect(slider()).toHaveAttribute('aria-valuetext', 'Day 1: 411');
});

test('a tap on a bar chart zooms in around the finger, and a second tap zooms out', async () => {
  const onModeChanged = vi.fn<(mode: string) => void>();
  const onSnapToBar = vi.fn<(index: number) => void>();
  render(
    <div style={{ width: 300 }}>
      <ZoomableBarChart
        label="Volume"
        items={Array.from({ length: 31 }, (_, index) => index + 1)}
        height={200}
        visibleBarCount={5}
        yValue={(day) => 100 * day}
        labelText={(day) => `Day ${day}`}
        titleText={(day) => `December ${day}`}
        valueLabelText={String}
        onModeChanged={onModeChanged}
        onSnapToBar={onSnapToBar}
      />
    </div>,
  );
  const view = slider().nextElementSibling!;
  // The middle of the view is over the middle of the 31 thin bars, near index 15.
  fireEvent.click(view, { clientX: placeOf(view) + 150 });
  await expect.poll(() => Math.round(column(15).getBoundingClientRect().width)).toBe(24);
  expect(Math.abs(placeOf(column(15)) - placeOf(view) - 150)).toBeLessThan(50);
  // With five wide bars visible, index 13 at the left edge puts 15 in the middle. A single call
  // shows that the zoom itself doesn't report bars on the way.
  expect(onSnapToBar.mock.calls.flat()).toEqual([13]);

  view.scrollTo({ left: 0 });
  // Checks only the last call, because bars passed during the scroll may be reported too.
  await expect.poll(() => onSnapToBar.mock.lastCall).toEqual([0]);
  fireEvent.click(view);
  // After zooming out, the last thin bar is back near the right edge of the 300 pixels, wherever
  // the wide bars were scrolled to.
  await expect.poll(() => placeOf(column(30)) - placeOf(view)).toBeCloseTo(295, 0);
  expect(onModeChanged.mock.calls.flat()).toEqual(['expanded', 'normal']);
});

test('a volume chart shows the values of the selected workout, or of the only one', async () => {
  const series = new Map([
    ['a', [3_000, 4_000]],
    ['b', [5_000, 6_000]],
  ]);
  const viewOf = (shown: typeof series) => (
    <VolumeLineChart
      label="Volume"
      height={225}
      series={shown}
      xValue={(volume) => volume}
      yValue={(volume) => volume}
      xLabel={(volume) => `Week ${volume % 2}`}
      yLabel={String}
      unitLabel="LBS"
      valueLabelText={(value) => `${value} pounds`}
      emptyText="Nothing yet"
    />
  );
  const { rerender } = render(viewOf(series));
  expect(screen.queryByText(/pounds/)).toBeNull();
  // The number in the test id counts from 1, so this selects series b. Its later value is expected
  // first.
  await userEvent.click(screen.getByTestId('e2e:workout-2-series-option'));
  expect(screen.getAllByText(/pounds/).map((value) => value.textContent)).toEqual([
    '6000 pounds',
    '5000 pounds',
  ]);
  await userEvent.click(screen.getByTestId('e2e:all-series-option'));
  expect(screen.queryByText(/pounds/)).toBeNull();

  // Only series a is left, so its values show without a selection and there is no choice to offer.
  rerender(viewOf(new Map([...series].slice(0, 1))));
  expect(screen.getByText('4000 pounds')).toBeInTheDocument();
  expect(screen.queryByTestId('e2e:all-series-option')).toBeNull();
});

test('the weekly chart shows the dates of a week while a finger is on it', () => {
  vi.spyOn(Element.prototype, 'setPointerCapture').mockReturnValue();
  render(
    <div style={{ width: 327 }}>
      <WeeklyMetricBarChart
        label="Volume"
        height={200}
        kind="focusArea"
        scores={[10, 20, 30, 40].map((score) => ({ score }))}
        today="2026-12-30"
      />
    </div>,
  );
  const area = slider().parentElement!;
  // Reports the main button as pressed, as it would be while a finger drags.
  const at = (x: number) => ({ pointerId: 1, buttons: 1, clientX: placeOf(area) + x });
  fireEvent.pointerDown(area, at(320));
  expect(screen.getByText('This Week')).toBeInTheDocument();
  // 130 of 327 pixels falls in the second of four weeks, two weeks before the current one.
  fireEvent.pointerMove(area, at(130));
  // Limited to paragraphs, so that the same text in another kind of element doesn't count.
  expect(screen.getByText('Dec 14-20', { selector: 'p' })).toBeInTheDocument();
  fireEvent.pointerUp(area);
  expect(screen.queryByText('Dec 14-20', { selector: 'p' })).toBeNull();
});
