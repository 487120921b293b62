import { render, waitFor, within } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { expect, vi } from 'vitest';
import { trackLocalChanges } from '#api/request/staleResponses.ts';
import { UNREACHABLE_SELECTOR } from '#design/focus/returnFocus.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { goBack, goTo } from '#navigation/navigator.ts';
import { pageAt } from '#navigation/pages.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName, routes } from '#navigation/routes.ts';
import { after, appStore } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';
import { caughtErrors } from '#telemetry/errorReports.ts';
import { createSampleDatabase } from '../mock-server/data/database.ts';
import { SAMPLE_PASSWORD } from '../mock-server/data/members/newMember.ts';
import { mockFetch } from '../mock-server/mockFetch.ts';
import type { MockServer } from '../mock-server/mockServer.ts';
import { createMockServer } from '../mock-server/mockServer.ts';
import { App } from '../src/app/App.tsx';
import { countDataChanges } from '../src/app/middleware/countDataChanges.ts';
import { sendFollowUps } from '../src/app/middleware/followUps.ts';
import { finishRendering } from './finishRendering.ts';

// Leaves out the effects that save, report or count, because they don't change the visible page.
const effects = [trackLocalChanges, after(['purge'], endSession), countDataChanges, sendFollowUps];

interface RenderOptions {
  /** The sample member who opens the page. By default, no member is signed in. */
  readonly as?: string;
  /** The data of the mock server. `createEmptyDatabase` has no content. */
  readonly database?: typeof createSampleDatabase;
  /** Changes the data or simulates failures before the page opens. */
  readonly prepare?: (server: MockServer) => void;
}

/**
 * Retries when the page changes, and every 500 ms. A shorter interval would slow the app down on a
 * busy computer. On a timeout, the error contains the visible text instead of the whole document.
 */
async function retry<T>(check: () => T | Promise<T>): Promise<T> {
  // On a busy computer, the code of a page can take longer to load than the timeout.
  await vi.dynamicImportSettled();
  return waitFor(check, {
    interval: 500,
    onTimeout: (error) => {
      error.message += `\nVisible text and reported errors:\n${[document.body.innerText, ...reports].join('\n')}`;
      return error;
    },
  });
}

/** Waits until the check passes once. A message may disappear while React renders the rest. */
async function waitUntilSeen<T>(check: () => T): Promise<T> {
  const seen = await retry(check);
  await finishRendering();
  return seen;
}

/** Waits until the check passes, also after React has rendered everything. */
export async function waitUntil<T>(check: () => T | Promise<T>): Promise<T> {
  await retry(check);
  await finishRendering();
  return retry(check);
}

/**
 * Resolves when the app has received all responses and code that it waits for, and has rendered
 * them. After 20 checks, it ignores pending requests, because some tests let one hang.
 */
async function waitUntilIdle(requests: ReadonlySet<unknown>): Promise<void> {
  let [text, unchanged, attempts] = ['', 0, 0];
  const check = async (): Promise<void> => {
    await vi.dynamicImportSettled();
    await finishRendering();
    const { textContent } = document.body;
    unchanged = requests.size === 0 && textContent === text ? unchanged + 1 : 0;
    text = textContent;
    attempts += 1;
    if (unchanged < 3 && attempts < 20) throw new Error('The app is still busy');
  };
  await waitFor(check, { interval: 10 });
}

/**
 * Returns the elements with this text or name that the member can reach. An open dialog covers the
 * others.
 */
function findReachable(name: string | RegExp): readonly HTMLElement[] {
  const dialogs = Array.from(document.querySelectorAll<HTMLElement>('dialog[open]'));
  const top = within(dialogs.at(-1) ?? document.body);
  const matches = [...top.queryAllByText(name), ...top.queryAllByLabelText(name)];
  return matches.filter((element) => !element.closest(`${UNREACHABLE_SELECTOR}, [hidden]`));
}

/** Errors that the app has reported since the page opened. They often explain a missing element. */
let reports: string[] = [];

function find(name: string | RegExp): HTMLElement {
  const [element] = findReachable(name);
  if (element) return element;
  throw new Error(`"${name}" is not visible`);
}

function controlAt(match: HTMLElement): HTMLElement | null {
  const element = match.closest<HTMLElement>('button, a, input, textarea, summary, label');
  return element instanceof HTMLLabelElement ? element.control : element;
}

/**
 * Waits for an enabled button, link or field with this name. A heading with the same name is
 * ignored.
 */
const control = (name: string | RegExp): Promise<HTMLElement> =>
  waitUntil(() => {
    const element = findReachable(name).map(controlAt).find(Boolean);
    if (!element) throw new Error(`No button, link or field is named "${name}"`);
    expect(element).toBeEnabled();
    return element;
  });

/**
 * Renders a page as the app shows it, with its dialogs and a mock server of its own:
 *
 *     const app = await renderScreen('confirmPassword', { type: 'email' }, { as: 'active-member' });
 *     await app.fill('Password', 'not-mine');
 *     await app.tap('Next');
 *     await app.see('Incorrect password. Please try again.');
 *
 * Each step waits until its element is ready. Back returns to an empty page.
 */
export async function renderScreen<Name extends RouteName>(
  name: Name,
  values: GivenArguments<(typeof routes)[Name]>,
  { as, database = createSampleDatabase, prepare }: RenderOptions = {},
) {
  const server = createMockServer(database);
  /** The requests without a response. */
  const pending = new Set<unknown>();
  const setOnline = (isOnline: boolean): void => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    const failOffline = () => Promise.reject(new TypeError('Failed to fetch'));
    const send = mockFetch(server);
    const sendTracked: typeof send = (...request) => {
      pending.add(request);
      return send(...request).finally(() => pending.delete(request));
    };
    vi.stubGlobal('fetch', isOnline ? sendTracked : failOffline);
    dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
  };
  setOnline(true);
  appStore.setEffects(effects);
  reports = [];
  caughtErrors.open(({ error }) => reports.push(`Reported: ${(error as Error).stack}`));
  if (as !== undefined) await signInWithPassword(`${as}@wexal.test`, SAMPLE_PASSWORD);
  prepare?.(server);
  setStack({ pages: [pageAt('/not-found')], tabs: firstHomeTabs });
  void goTo(name, values);
  render(<App onShown={() => {}} />);
  // The styles that block taps aren't loaded in unit tests.
  const user = userEvent.setup({ delay: null, pointerEventsCheck: 0 });

  return {
    /** The mock server: its requests, its data and simulated failures. */
    server,
    /** Errors that the app has reported so far. */
    reports,
    setOnline,
    /** Performs gestures and presses keys that `tap` and `fill` don't support. */
    user,
    see: async (text: string | RegExp) => {
      const seen = await waitUntilSeen(() => find(text));
      return findReachable(text)[0] ?? seen;
    },
    /** Waits until the app is idle: otherwise it would pass before the text could appear. */
    dontSee: async (text: string | RegExp) => {
      await waitUntilIdle(pending);
      await waitUntil(() => expect(findReachable(text)[0]).toBeUndefined());
    },
    control,
    tap: async (button: string | RegExp) => user.click(await control(button)),
    fill: async (label: string | RegExp, text: string) => {
      const field = await control(label);
      await user.clear(field);
      await user.type(field, text);
    },
    /** Waits until this page is on top, and returns it with its parameters. */
    seePage: (expected: RouteName) =>
      waitUntilSeen(() => {
        const page = currentStack().pages.at(-1)!;
        expect(page.name).toBe(expected);
        return page;
      }),
    back: goBack,
  };
}
