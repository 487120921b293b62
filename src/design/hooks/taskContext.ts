import { isTransientError } from '#api/request/reportFailure.ts';
import { assertAllSucceeded } from '#api/request/response.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { basicTexts } from '#l10n/basic.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { closePage, goTo, openPage, replacePage } from '#navigation/navigator.ts';
import type { OpenPage } from '#navigation/routes.ts';
import { currentPlace } from '#navigation/stack.ts';
import { currentSession } from '#store/session.ts';
import { pageSaved } from '../fields/useUnsaved.ts';
import type { AppModalSpec } from '../layer/AppModalSpec.ts';
import {
  showAlert,
  showAppModal,
  withProgress,
  withProgressOrBack,
} from '../layer/showAppModal.tsx';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';

/**
 * Gives a task access to the page where it started. While a task waits, the member may open another
 * page or log out. From then on, navigation, messages and questions are skipped, unless the task
 * itself has opened the current page.
 */
export interface TaskContext {
  /** Aborted when the member leaves the page. Pass it to work that can stop then. */
  readonly signal: AbortSignal;
  readonly goTo: typeof goTo;
  readonly openPage: typeof openPage;
  /** Closes the page, even if other pages cover it. */
  readonly close: (result?: unknown) => void;
  /** Replaces the page with another one. */
  readonly replace: OpenPage;
  /** Runs any other kind of navigation: `context.go(() => openHomeTab('activity'))` */
  readonly go: <Result>(step: () => Result) => Result | undefined;
  /** Shows a snackbar. */
  readonly showSnackBar: typeof showAppSnackBar;
  /** Shows a message in a dialog. */
  readonly showAlert: typeof showAlert;
  /**
   * Asks a question in a dialog. Returns undefined if the member dismisses it or has left the page.
   */
  readonly showModal: <Result = undefined>(
    spec: AppModalSpec<Result>,
  ) => Promise<Result | undefined>;
  /** Shows a progress dialog while loading. If the member goes back, the task ends. */
  readonly load: <Result>(load: (back: AbortSignal) => Promise<Result>) => Promise<Result>;
  /**
   * Shows a progress dialog while saving. If the member goes back, the save continues, and a
   * failure is still reported. With `mustStay`, they can't go back, so they can't start the save
   * twice.
   */
  readonly save: <Result extends object | string | void>(
    save: () => Promise<Result>,
    options?: { readonly mustStay?: boolean },
  ) => Promise<Result>;
}

/** Thrown to end a task whose result the member no longer waits for. */
export class TaskCanceledError extends Error {}

function endOffline(): never {
  void showAlert(basicTexts.noInternetConnection, basicTexts.offlineTryAgain);
  throw new TaskCanceledError();
}

interface TaskContextOptions {
  /** The id of the page, or of the tab on the main page. */
  readonly place: string;
  readonly pageSignal: AbortSignal;
  /** Shows a message when a save fails. */
  readonly onFailure: (error: unknown) => Promise<unknown>;
}

export function createTaskContext({
  place,
  pageSignal,
  onFailure,
}: TaskContextOptions): TaskContext {
  const session = currentSession();
  const page = { id: place };
  let expectedPlace = place;
  const isOnPage = () => !session.aborted && currentPlace(currentStack()) === expectedPlace;

  const go: TaskContext['go'] = (step) => {
    if (!isOnPage()) return undefined;
    const result = step();
    expectedPlace = currentPlace(currentStack());
    return result;
  };
  /** Opens a page. When that page is closed, the member counts as being back. */
  const openAndReturn = <Result>(
    open: () => Promise<Result>,
  ): Promise<Result | undefined> | undefined => {
    const previousPlace = expectedPlace;
    return go(open)?.then((result) => {
      expectedPlace = previousPlace;
      return result;
    });
  };
  const leave = (step: () => void) => (isOnPage() ? go(step) : step());

  return {
    signal: pageSignal,
    goTo: ((...args: Parameters<typeof goTo>) =>
      openAndReturn(() => goTo(...args) as unknown as Promise<unknown>)) as typeof goTo,
    openPage: async (...page) => openAndReturn(() => openPage(...page)),
    close: (result) => leave(() => closePage(page, result)),
    replace: (...args) => leave(() => replacePage(page, ...args)),
    go,
    showSnackBar: (...message) => isOnPage() && showAppSnackBar(...message),
    showAlert: async (...message) => (isOnPage() ? showAlert(...message) : undefined),
    showModal: async (spec) => (isOnPage() ? showAppModal(spec, pageSignal) : undefined),
    load: async (start) => {
      const loading = withProgressOrBack(
        async (back) => [assertAllSucceeded(await start(back))] as const,
      );
      const loaded = await loading.catch((error: unknown) => {
        // Checked only after a failure, because data on the phone may have been sufficient.
        if (isTransientError(error) && !hasNetworkConnection()) endOffline();
        throw error;
      });
      if (!loaded || !isOnPage()) throw new TaskCanceledError();
      return loaded[0];
    },
    save: async (start, { mustStay = false } = {}) => {
      session.throwIfAborted();
      if (!hasNetworkConnection()) endOffline();
      const saving = start().then((result) => {
        const saved = assertAllSucceeded(result);
        pageSaved(place);
        return saved;
      });
      if (mustStay) return withProgress(() => saving);
      const saved = await withProgressOrBack(async () => [await saving] as const);
      if (saved) return saved[0];
      saving.catch(onFailure);
      throw new TaskCanceledError();
    },
  };
}
