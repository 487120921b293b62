import { render, waitFor, within } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { expect, vi } from 'vitest';
import { noteMembersChange } from '#api/request/lateAnswers.ts';
import { OUT_OF_REACH } from '#design/focus/returnFocus.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { goBack, goTo } from '#navigation/navigator.ts';
import { pageAt } from '#navigation/pages.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName, routes } from '#navigation/routes.ts';
import { after, appStore } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';
import { caughtErrors } from '#telemetry/errorReports.ts';
import { App } from '../src/app/App.tsx';
import { countDataChanges } from '../src/app/middleware/countDataChanges.ts';
import { sendFollowUps } from '../src/app/middleware/followUps.ts';
import { fetchFrom } from '../standin/fetchFrom.ts';
import type { LocalCloud } from '../standin/localCloud.ts';
import { createLocalCloud } from '../standin/localCloud.ts';
import { SAMPLE_PASSWORD } from '../standin/worlds/members/newMember.ts';
import { startWorld } from '../standin/worlds/world.ts';

// Not those that save, report or count: what the member sees does not depend on them.
const effects = [noteMembersChange, after(['purge'], endSession), countDataChanges, sendFollowUps];

interface Circumstances {
  /** The sample member who opens the screen; without it nobody is signed in. */
  readonly as?: string;
  /** What is in the cloud: `emptyWorld` has nothing to show. */
  readonly world?: typeof startWorld;
  /** Changes the world, or makes trouble, before the screen opens. */
  readonly given?: (cloud: LocalCloud) => void;
}

/**
 * Looks when the page changes, and now and then: more often would leave the app no time to draw on a crowded
 * computer. Fails with the last error and what there was to read instead, not with the whole document.
 */
export async function waitUntil<T>(look: () => T | Promise<T>): Promise<T> {
  // On a busy computer, the code of a page can take longer to load than the timeout.
  await vi.dynamicImportSettled();
  return waitFor(look, {
    interval: 500,
    onTimeout: (error) => {
      error.message += ` among:\n${[document.body.innerText, ...reports].join('\n')}`;
      return error;
    },
  });
}

/** What stands there by this text or name, within the member's reach: an open dialog covers the rest. */
function inReach(name: string | RegExp): readonly HTMLElement[] {
  const dialogs = Array.from(document.querySelectorAll<HTMLElement>('dialog[open]'));
  const top = within(dialogs.at(-1) ?? document.body);
  const named = [...top.queryAllByText(name), ...top.queryAllByLabelText(name)];
  return named.filter((one) => !one.closest(OUT_OF_REACH));
}

/** What the app has reported since the screen was opened: often the reason why something is not there. */
let reports: string[] = [];

function find(name: string | RegExp): HTMLElement {
  const [element] = inReach(name);
  if (element) return element;
  throw new Error(`"${name}" is not to be seen`);
}

function controlAt(named: HTMLElement): HTMLElement | null {
  const element = named.closest<HTMLElement>('button, a, input, textarea, summary, label');
  return element instanceof HTMLLabelElement ? element.control : element;
}

/** The ready button, link or field of this name, once it is there: a heading may have the same one. */
const control = (name: string | RegExp): Promise<HTMLElement> =>
  waitUntil(() => {
    const element = inReach(name).map(controlAt).find(Boolean);
    if (!element) throw new Error(`There is no "${name}" to tap`);
    expect(element).toBeEnabled();
    return element;
  });

/**
 * Draws a page as the app shows it, dialogs included, against a local cloud of its own:
 *
 *     const app = await openScreen('confirmPassword', { type: 'email' }, { as: 'active-member' });
 *     await app.fill('Password', 'not-mine');
 *     await app.tap('Next');
 *     await app.see('Incorrect password. Please try again.');
 *
 * Every step waits for what it needs. Below the page lies an empty one, to which Back returns.
 */
export async function openScreen<Name extends RouteName>(
  name: Name,
  values: GivenArguments<(typeof routes)[Name]>,
  { as, world = startWorld, given }: Circumstances = {},
) {
  const cloud = createLocalCloud(world);
  const setOnline = (isOnline: boolean): void => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    const fail = () => Promise.reject(new TypeError('Failed to fetch'));
    vi.stubGlobal('fetch', isOnline ? fetchFrom(cloud) : fail);
    dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
  };
  setOnline(true);
  appStore.setEffects(effects);
  reports = [];
  caughtErrors.open(({ error }) => reports.push(`Reported: ${(error as Error).stack}`));
  if (as !== undefined) await signInWithPassword(`${as}@wexal.test`, SAMPLE_PASSWORD);
  given?.(cloud);
  showStack({ pages: [pageAt('/not-found')], tabs: firstHomeTabs });
  void goTo(name, values);
  render(<App onShown={() => {}} />);
  // Here no styles could keep a tap away.
  const user = userEvent.setup({ delay: null, pointerEventsCheck: 0 });

  return {
    /** What it was asked, its world, and trouble on demand. */
    cloud,
    /** What the app has reported so far. */
    reports,
    setOnline,
    /** For what `tap` and `fill` can't do. */
    user,
    see: (text: string | RegExp) => waitUntil(() => find(text)),
    dontSee: (text: string | RegExp) => waitUntil(() => expect(inReach(text)[0]).toBeUndefined()),
    control,
    tap: async (button: string | RegExp) => user.click(await control(button)),
    fill: async (label: string | RegExp, text: string) => {
      const field = await control(label);
      await user.clear(field);
      await user.type(field, text);
    },
    /** The page on top, with its values, once it is that one. */
    seePage: (expected: RouteName) =>
      waitUntil(() => {
        const page = currentStack().pages.at(-1)!;
        expect(page.name).toBe(expected);
        return page;
      }),
    back: goBack,
  };
}
