import { act, renderHook } from '@testing-library/react';
import { createElement } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { localResponse } from '#api/request/response.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { goBack, goTo } from '#navigation/navigator.ts';
import { PageContext } from '#navigation/pageContext.ts';
import { pageAt } from '#navigation/pages.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { endSession } from '#store/session.ts';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';
import type { FailureMessage } from './runTask.ts';
import type { TaskContext } from './taskContext.ts';
import { UserFacingError, withErrorMessage } from './userFacingError.ts';
import { useTask } from './useTask.ts';

const names = () => currentStack().pages.map(({ name }) => name);
const shownText = () => document.body.textContent;

beforeEach(() => {
  const userInfo = UserInfo.make({ id: 'member', emailVerified: true });
  const secureStorage = SecureStorage.make({ token: 'token', userInfo });
  appStore.replaceState(newAppState({ secureStorage }));
  setStack({ pages: [pageAt('/not-found')], tabs: firstHomeTabs });
  goTo('help', {});
});

function createGate() {
  let open = (): void => {};
  const opened = new Promise<void>((resolve) => (open = resolve));
  return { opened, open };
}

/** Renders a page whose task waits until the test calls `proceed`. */
function openPage(task: (context: TaskContext) => Promise<void>, failure?: FailureMessage) {
  const place = currentStack().pages.at(-1)!.id;
  const start = createGate();
  const hook = renderHook(
    () =>
      useTask(async (context) => {
        await start.opened;
        await task(context);
      }, failure),
    {
      wrapper: ({ children }) =>
        createElement(
          PageContext,
          { value: { place, isVisible: true, isClosing: false } },
          children,
        ),
    },
  );
  act(() => void hook.result.current[1]());
  return {
    leave: () => {
      goBack();
      hook.unmount();
    },
    proceed: () => act(async () => start.open()),
  };
}

const openNextPage = async (context: TaskContext) => {
  context.goTo('preferences', {});
  context.showSnackBar('Saved');
};

test('a task can still navigate and show messages after it has closed its page', async () => {
  const page = openPage(async (context) => {
    context.close();
    await openNextPage(context);
  });
  await page.proceed();
  expect(names()).toEqual(['notFound', 'preferences']);
  expect(shownText()).toContain('Saved');
});

test.each([
  ['left the page', (page: ReturnType<typeof openPage>) => page.leave()],
  ['opened another page', () => goTo('preferences', {})],
  ['logged out', () => endSession()],
])('a task neither navigates nor shows messages when the member has %s', async (_way, move) => {
  const page = openPage(openNextPage);
  move(page);
  const before = names();
  await page.proceed();
  expect(names()).toEqual(before);
  expect(shownText()).toBe('');
});

test.each([
  ['the message of its page', () => Promise.reject(new TypeError('x')), 'Could not save.'],
  ['the message of its error', () => Promise.reject(new UserFacingError('Too heavy')), 'Too heavy'],
])(
  'a task that fails shows %s, even when the member has left the page',
  async (_words, save, words) => {
    const page = openPage(async () => save(), 'Could not save.');
    page.leave();
    await page.proceed();
    expect(shownText()).toContain(words);
  },
);

test('a task that runs again closes its failure message, but no other one', async () => {
  const fail = async () => Promise.reject(new TypeError('x'));
  const save = vi.fn<() => Promise<void>>().mockImplementationOnce(fail);
  const { result } = renderHook(() => useTask(save, 'Could not save.'));
  const run = () => act(() => result.current[1]());
  await run();
  expect(shownText()).toContain('Could not save.');
  await run();
  expect(shownText()).toBe('');

  save.mockImplementationOnce(fail);
  await run();
  showAppSnackBar('Could not connect.');
  await run();
  expect(shownText()).toContain('Could not connect.');
});

test('a task fails when context.save gets an error response, even when the member has left the page', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  const response = createGate();
  const page = openPage(async (context) => {
    await context.save(async () => {
      await response.opened;
      return localResponse(400, null);
    });
    context.goTo('preferences', {});
  }, 'Could not save.');
  await page.proceed();
  page.leave();
  await act(async () => response.open());
  expect(shownText()).toContain('Could not save.');
  expect(names()).toEqual(['notFound']);
});

const failedResponse = async () => localResponse(400, null);

test.each([
  ['load', (context: TaskContext) => context.load(failedResponse)],
  ['save', (context: TaskContext) => context.save(failedResponse)],
])(
  'context.%s does not show the failure message of the task when there is no connection',
  async (_what, start) => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    const page = openPage(async (context) => {
      await start(context).catch(withErrorMessage('Could not save.'));
    });
    await page.proceed();
    expect(shownText()).toBe('');
  },
);
