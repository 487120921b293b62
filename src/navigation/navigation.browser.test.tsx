/*
 * Runs the navigation against the browser's real history, focus and layout, with small test pages
 * in place of some of the app's screens. Before each test, a member is signed in, the history
 * state is emptied, navigation starts and the page stack is drawn. Moves begin either in the app,
 * as with `goTo` or a tap, or in the browser, as with `history.go`. The two sides catch up with
 * each other asynchronously, so tests wait for the browser before a step that depends on its
 * current entry.
 */
import '#design/theme/theme.css';
import { act, render, screen } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { useRef, useState } from 'react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { userEvent as keys } from 'vitest/browser';
import { screens } from '#app/routes/screens.ts';
import { AppShell } from '#app/shell/AppShell.tsx';
import { PageStack } from '#app/shell/PageStack.tsx';
import { focusOn } from '#design/focus/focusOn.ts';
import { useIsNearViewport } from '#design/images/useNearViewport.ts';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { storeActions } from '#store/appStore.ts';
import { levelsAt, useBackHandler } from './backHandlers.ts';
import { stackFromHistory } from './browserHistory.ts';
import { currentStack, resetStack, useStack } from './currentStack.ts';
import { goBack, goTo, goToAppHome, openPage } from './navigator.ts';
import { useOnLeave, usePageTitle, usePageVisible } from './pageContext.ts';
import { pageAt } from './pages.ts';
import type { PageProps } from './routes.ts';
import { backTrail } from './stack.ts';
import { startNavigation } from './startNavigation.ts';

/**
 * Filled by `Steps` when it is left. The array is shared by the tests, so `beforeEach` empties it.
 */
const departures: string[] = [];

/** A page with steps. Back returns to the previous step before it closes the page. */
function Steps() {
  const [step, setStep] = useState(2);
  const isVisible = usePageVisible();
  // The second argument is the number of Backs that the page still handles: 2, then 1, then 0. At
  // 0, the next Back closes the page.
  useBackHandler(() => setStep(step - 1), step);
  useOnLeave(() => departures.push(`left at step ${step}`));
  usePageTitle('Steps');
  return <p>{`Step ${step}, ${isVisible ? 'visible' : 'covered'}`}</p>;
}

/** A page that can't be left before its work is done. */
function Busy() {
  const [isDone, setDone] = useState(false);
  // The empty handler accepts Back without changing anything, so the number of levels stays the
  // same and the page remains open.
  useBackHandler(() => {}, !isDone);
  return <button onClick={() => setDone(true)}>Working</button>;
}

const Picker = ({ close }: Pick<PageProps<'workoutPicker'>, 'close'>) => (
  <button onClick={() => close(Workout.make({ id: 'picked' }))}>Pick</button>
);

/**
 * The first paragraph is taller than the viewport, so the second starts below the visible part.
 * The total height also gives the tab enough room to scroll.
 */
function LongTab() {
  const end = useRef<HTMLParagraphElement>(null);
  const isEndNear = useIsNearViewport(end);
  return (
    <>
      <p style={{ height: 1.5 * innerHeight }}>{usePageVisible() ? 'Shown' : 'Hidden'}</p>
      <p ref={end} style={{ height: 1_000 }}>
        {isEndNear && 'Soon in sight'}
      </p>
    </>
  );
}

// Must run before a page is drawn, because these loaders replace the real ones. `AppScreen` draws
// nothing, so tests that need the tabs render `AppShell` themselves.
Object.assign(screens, {
  HomeScreen: async () => LongTab,
  ActivityScreen: async () => Picker,
  ExploreScreen: async () => Steps,
  AppScreen: async () => () => null,
  HelpScreen: async () => Steps,
  LegalScreen: async () => Busy,
  WorkoutPickerScreen: async () => Picker,
});

const Pages = () => <PageStack pages={useStack().pages} />;

/**
 * Kept outside the hooks because some tests stop navigation and start it again. `afterEach` must
 * then end the newest one.
 */
let endNavigation: () => void;

// The member is stored first, because history entries carry the member's id. The null state keeps
// a stack or step of the previous test from being read at the start.
beforeEach(async () => {
  departures.length = 0;
  const userInfo = UserInfo.make({ id: 'member' });
  storeActions().setSecureStorage(SecureStorage.make({ token: 'token', userInfo }));
  history.replaceState(null, '', '/app');
  endNavigation = startNavigation();
  await act(async () => render(<Pages />));
});

/** Waits until the browser's history matches the app's. Until then, a Back could be lost. */
async function browserArrived(): Promise<void> {
  // `step` counts the entries before the current one, and `hidden` the levels without an entry.
  // With the help page at step 2 above the app, the trail has 4 stacks: 3 + 0 + 1.
  const levels = () => {
    const { step = 0, hidden = 0 } = (history.state ?? {}) as { step?: number; hidden?: number };
    return step + hidden + 1;
  };
  await expect.poll(levels).toBe(backTrail(currentStack(), levelsAt).length);
}

afterEach(async () => {
  await browserArrived(); // a late history event would affect the next test
  endNavigation();
});

/** Goes back by several entries of the browser's history at once. */
async function goBackInBrowser(entries: number): Promise<void> {
  // Listens before the move, because `history.go` returns before the browser has arrived. A
  // negative number of entries moves forward.
  const arrived = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  history.go(-entries);
  await arrived;
}

test('Back returns through the steps of a page before it closes the page, even two at once', async () => {
  goTo('help', {});
  await screen.findByText('Step 2, visible');
  // The browser reports both entries in a single event, and `arrive` answers one Back for each. It
  // renders in between; otherwise both calls would see step 2 and set step 1.
  await goBackInBrowser(2);
  await screen.findByText('Step 0, visible');
  expect(departures).toEqual([]);
  await goBackInBrowser(1);
  await expect.poll(() => departures).toEqual(['left at step 0']);
});

test('Back closes a dialog first', async () => {
  goTo('help', {});
  render(<Dialogs />);
  const answer = showAppModal({ title: 'Really?' });
  await screen.findByText('Really?');
  // The dialog takes this Back, so the page below must still be at step 2 afterwards.
  await goBackInBrowser(1);
  expect(await answer).toBeUndefined();
  await screen.findByText('Step 2, visible');
});

test('a page that blocks Back stays open, and keeps its entry in the history', async () => {
  goTo('help', {});
  await screen.findByText('Step 2, visible');
  goTo('legal', {});
  const work = await screen.findByText('Working');
  // The browser moves back one entry, but the trail doesn't get shorter. `arrive` therefore sends
  // the browser forward again to the entry of the blocked page.
  await goBackInBrowser(1);
  await browserArrived();
  expect(location.pathname).toBe('/app/legal');
  // Once the work is done, the blocking level disappears from the trail. The browser has to drop
  // back to the matching entry before the next Back can close the page.
  await userEvent.click(work);
  await browserArrived();
  await goBackInBrowser(1);
  await screen.findByText('Step 2, visible');
});

test('a Back over two entries leaves the question open that its first step opens', async () => {
  const Unsaved = () => {
    useBackHandler(() => void showAppModal({ title: 'Exit without saving?' }), true);
    return <p>Unsaved</p>;
  };
  render(<Dialogs />);
  void openPage(Unsaved, {}, {});
  await screen.findByText('Unsaved');
  await browserArrived();
  const { step } = history.state as { step: number };
  // If the page was at step 2, the browser lands on 0. The first Back opens the question, which
  // ends the loop in `arrive`. The browser returns to 2, and the question then gets entry 3.
  await goBackInBrowser(2);
  await expect.poll(() => (history.state as { step: number }).step).toBe(step + 1);
  expect(screen.getByText('Exit without saving?')).toBeVisible();
  await goBackInBrowser(1);
});

test('a covered page is no longer visible, but was not left', async () => {
  goTo('help', {});
  await screen.findByText('Step 2, visible');
  expect(document.title).toBe('Steps – Wexal');
  // The promise settles when the picker closes, so awaiting it here would block the test.
  const picked = goTo('workoutPicker', {});
  await screen.findByText('Step 2, covered');
  expect(document.title).toBe('Workout Picker – Wexal');
  await userEvent.click(await screen.findByText('Pick'));
  expect((await picked)?.id).toBe('picked');
  await screen.findByText('Step 2, visible');
  expect(departures).toEqual([]);
});

test('goTo returns undefined when the page closes without a result', async () => {
  const picked = goTo('workoutPicker', {});
  await screen.findByText('Pick');
  goBack();
  expect(await picked).toBeUndefined();
});

// The picker is opened once by its route and once without a URL. In both cases nobody would
// receive the result after Forward, so the page must not come back.
test.each([
  ['Forward', () => goTo('workoutPicker', {})],
  ['Forward', () => openPage(Picker, {}, { result: { isNeeded: true } })],
  ['a reload', () => goTo('workoutPicker', {})],
])('%s skips a page that was opened for a result', async (how, open) => {
  void open();
  await browserArrived();
  // Proves that the picker was open. Otherwise the final check for a single page would also pass
  // if it had never opened.
  expect(currentStack().pages).toHaveLength(2);
  if (how === 'Forward') {
    await goBackInBrowser(1);
    await browserArrived();
    await goBackInBrowser(-1);
  } else {
    // Imitates a reload: the stack in memory is reset while navigation is stopped, and the history
    // entry of the picker stays for the new start to read.
    endNavigation();
    act(() => resetStack([pageAt('/app')]));
    endNavigation = startNavigation();
  }
  await browserArrived();
  expect(currentStack().pages.map(({ name }) => name)).toEqual(['app']);
  expect(location.pathname).toBe('/app');
});

const focusedPage = () => document.activeElement?.getAttribute('data-page');

test('the focus moves into a new page, and returns to the tapped element if that is enabled', async () => {
  goTo('legal', {});
  const opener = await screen.findByRole('button', { name: 'Working' });
  opener.focus();
  void goTo('workoutPicker', {});
  await expect.poll(focusedPage).toBe('workoutPicker');
  goBack();
  await expect.poll(() => document.activeElement).toBe(opener);
  void goTo('workoutPicker', {});
  await expect.poll(focusedPage).toBe('workoutPicker');
  // A disabled button can't take the focus, so it must go to the page that contains the button.
  opener.setAttribute('disabled', '');
  goBack();
  await expect.poll(focusedPage).toBe('legal');
});

// The button on the page has the focus before the dialog opens. If closing the dialog gave it back
// last, the new page would lose it.
test('the focus moves to a page that a dialog opens', async () => {
  goTo('legal', {});
  (await screen.findByRole('button', { name: 'Working' })).focus();
  render(<Dialogs />);
  const button = { label: 'Look', action: () => void goTo('workoutPicker', {}) };
  void showAppModal({ title: 'Really?', buttons: [button] });
  await userEvent.click(await screen.findByRole('button', { name: 'Look' }));
  await expect.poll(focusedPage).toBe('workoutPicker');
});

/**
 * The fixed height makes the tabs scroll inside the shell instead of growing with their content.
 */
const openTabs = () =>
  act(async () =>
    render(
      <div style={{ height: 400 }}>
        <AppShell />
      </div>,
    ),
  );

test('a covered page cannot be tapped or focused, even before it is inert', async () => {
  await openTabs();
  await userEvent.click(screen.getByText('Activity'));
  const covered = await screen.findByText('Pick');
  // Doesn't wait after opening, so that the checks below run while the covered page is not yet
  // inert.
  act(() => void openPage(Steps, {}, { inTab: true }));
  const above = screen.getByText('Step 2, visible').closest<HTMLElement>('[data-frame]')!;
  above.style.translate = '100%'; // the new page is still sliding in
  expect(covered.closest('[inert]')).toBeNull(); // becomes inert later, so that the new page opens fast
  // The new page is shifted aside, so a point just inside the covered button would hit that button
  // if it still accepted taps.
  const { x, y } = covered.getBoundingClientRect();
  expect(document.elementFromPoint(x + 1, y + 1)).not.toBe(covered);
  focusOn(covered);
  expect(document.activeElement).not.toBe(covered);
  await keys.tab({ shift: true });
  expect(covered.closest('[inert]')).not.toBeNull();
});

test('Back to another tab moves the focus to that tab', async () => {
  await openTabs();
  await userEvent.click(screen.getByText('Activity'));
  (await screen.findByText('Pick')).focus();
  goBack();
  // The focus may be on the tab itself or on something inside it, so the nearest element with an
  // id is compared.
  await expect.poll(() => document.activeElement?.closest('[id]')?.id).toBe('tab-home');
});

test('a hidden tab keeps its scroll position, and a tap on the open tab returns to its start', async () => {
  await openTabs();
  // `LongTab` returns a fragment, so the parent of its paragraph is the element that scrolls.
  const tab = screen.getByText('Shown').parentElement!;
  tab.scrollTop = 500;
  await userEvent.click(screen.getByText('Explore'));
  await screen.findByText('Hidden');
  await screen.findByText('Step 2, visible');
  // A tap on the tab that is already open takes its page from step 2 back to step 0.
  await userEvent.click(screen.getByText('Explore'));
  await screen.findByText('Step 0, visible');
  await userEvent.click(screen.getByText('Home'));
  await screen.findByText('Shown');
  expect(tab.scrollTop).toBe(500);
  await userEvent.click(screen.getByText('Home'));
  await expect.poll(() => tab.scrollTop).toBe(0);
});

test('a tab renders content near the viewport before the member scrolls to it', async () => {
  await openTabs();
  expect(await screen.findByText('Soon in sight')).toBeInTheDocument();
});

// The address bar keeps showing the help page while the picker covers it. The stack saved in the
// history omits the picker, so a reload can't restore it.
test('a page without a URL returns its result, and is closed by a reload', async () => {
  goTo('help', {});
  await screen.findByText('Step 2, visible');
  const picked = openPage(Picker, {}, { screenName: 'coachPicker' });
  await screen.findByText('Step 2, covered');
  await browserArrived();
  expect(location.pathname).toBe('/app/help');
  expect(stackFromHistory()!.pages.map(({ name }) => name)).toEqual(['app', 'help']);
  await userEvent.click(await screen.findByText('Pick'));
  expect((await picked)?.id).toBe('picked');
  await screen.findByText('Step 2, visible');
});

test('a page opened in a tab stays open until Back or a tap on the tab closes it', async () => {
  await openTabs();
  const open = () => openPage(Steps, {}, { inTab: true });
  const closed = open();
  await screen.findByText('Hidden');
  await userEvent.click(screen.getByText('Activity'));
  await screen.findByText('Pick');
  await userEvent.click(screen.getByText('Home'));
  await screen.findByText('Step 2, visible');
  await browserArrived();
  // Two Backs take the page from step 2 to 0, and the third closes it. Pages inside the tab go
  // first, although the activity tab was visited too.
  await goBackInBrowser(3);
  expect(await closed).toBeUndefined();
  await screen.findByText('Shown');
  void open();
  await screen.findByText('Hidden');
  await userEvent.click(screen.getByText('Home'));
  await screen.findByText('Shown');
});

// 60 pages above the app make 61 levels, but at most 40 entries: the browser stands at step 39,
// with 21 levels hidden. After 39 Backs it is at step 0 on page 21, and the hidden levels get
// entries of their own.
test('Back works through 60 pages, and goToAppHome returns home in one step', async () => {
  const openPages = async (last: number) => {
    for (let page = 1; page <= last; page++) {
      goTo('coachProfile', { coachId: String(page) });
      await browserArrived();
    }
  };
  await openPages(60);
  // Counts pages that still have content, because covered pages far down the stack may be emptied.
  const drawn = () => document.querySelectorAll('[data-page="coachProfile"] > :first-child').length;
  await expect.poll(drawn).toBeLessThan(20);
  for (let page = 59; page >= 1; page--) {
    await goBackInBrowser(1);
    await browserArrived();
    expect(location.pathname).toBe(`/app/coach-profile/${page}`);
  }
  await openPages(60);
  goToAppHome();
  await browserArrived();
  expect(location.pathname).toBe('/app');
  expect(history.state).toMatchObject({ step: 0, hidden: 0 });
});

test('Forward does not open the pages of the previous member', async () => {
  goTo('help', {});
  await browserArrived();
  const userInfo = UserInfo.make({ id: 'other' });
  // The entry of the help page still carries the id `member`, which no longer matches, so `arrive`
  // doesn't reopen it.
  storeActions().setSecureStorage(SecureStorage.make({ token: 'token', userInfo }));
  goToAppHome();
  await browserArrived();
  const isOver = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  history.forward();
  await isOver;
  await browserArrived();
  expect(currentStack().pages.map(({ name }) => name)).toEqual(['app']);
});

/**
 * Complete enough to be accepted as an entry of the app, so that the member's id is the reason for
 * ignoring it.
 */
const othersEntry = {
  step: 0,
  hidden: 0,
  member: 'other',
  pages: [{ id: 'help', address: '/app/help' }],
  tabs: { current: 'home', visited: [] },
};

// The first URL belongs to no page. The second is valid, but its entry belongs to another member,
// so the help page must not open either.
test.each([
  ['/index.html', null],
  ['/app/help', othersEntry],
])(
  'startNavigation opens the home tab for the URL %s with the history state %j',
  async (url, entry) => {
    endNavigation();
    history.replaceState(entry, '', url);
    endNavigation = startNavigation();
    await expect.poll(() => location.pathname).toBe('/app');
  },
);
