import { checked } from '#api/request/answer.ts';
import { isServersConcern } from '#api/request/reportFailure.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { basicTexts } from '#l10n/basic.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { closePage, goTo, openPage, replacePage } from '#navigation/navigator.ts';
import type { OpenPage } from '#navigation/routes.ts';
import { placeOf } from '#navigation/stack.ts';
import { currentSession } from '#store/session.ts';
import type { AppModalSpec } from '../layer/AppModalSpec.ts';
import { showAppModal, tell, withProgress, withProgressOrBack } from '../layer/showAppModal.tsx';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';

/**
 * Where a task was begun, and by whom. What it does by this after a wait never reaches a member who has gone
 * elsewhere meanwhile, unless the task itself has led them there, nor the next one after a log-out.
 */
export interface Here {
  /** Aborted when the member leaves: for what may stop then. */
  readonly left: AbortSignal;
  readonly goTo: typeof goTo;
  readonly openPage: typeof openPage;
  /** Closes the page, whatever has been opened over it. */
  readonly close: (result?: unknown) => void;
  /** Opens another page in its place. */
  readonly replace: OpenPage;
  /** Leads on in any other way: `here.go(() => openHomeTab('activity'))` */
  readonly go: <Result>(step: () => Result) => Result | undefined;
  /** Tells in passing. */
  readonly say: typeof showAppSnackBar;
  /** Tells what the member has to take note of. */
  readonly tell: typeof tell;
  /** There is no answer if the member dismisses the question, or is gone. */
  readonly ask: <Result = undefined>(spec: AppModalSpec<Result>) => Promise<Result | undefined>;
  /** Keeps the member waiting for what the task can't do without. Who goes back ends the task. */
  readonly load: <Result>(load: (back: AbortSignal) => Promise<Result>) => Promise<Result>;
  /**
   * The same for a change, which is made all the same if they go back: of a refusal they hear wherever
   * they are by then. `mustStay` keeps them from beginning it twice.
   */
  readonly save: <Result extends object | string | void>(
    save: () => Promise<Result>,
    options?: { readonly mustStay?: boolean },
  ) => Promise<Result>;
}

/** Ends a task for which the member no longer waits. */
export class TaskOver extends Error {}

function endOffline(): never {
  void tell(basicTexts.noInternetConnection, basicTexts.offlineTryAgain);
  throw new TaskOver();
}

interface Beginning {
  /** The page, or the tab of the home shell. */
  readonly place: string;
  readonly left: AbortSignal;
  /** Tells why a change was refused. */
  readonly onFailure: (error: unknown) => Promise<unknown>;
}

export function hereAt({ place, left, onFailure }: Beginning): Here {
  const session = currentSession();
  const page = { id: place };
  let present = place;
  const isPresent = () => !session.aborted && placeOf(currentStack()) === present;

  const go: Here['go'] = (step) => {
    if (!isPresent()) return undefined;
    const result = step();
    present = placeOf(currentStack());
    return result;
  };
  /** Once the page that it opens is closed, the member is back. */
  const visit = <Result>(open: () => Promise<Result>): Promise<Result | undefined> | undefined => {
    const before = present;
    return go(open)?.then((result) => {
      present = before;
      return result;
    });
  };
  const leave = (step: () => void) => (isPresent() ? go(step) : step());

  return {
    left,
    goTo: ((...to: Parameters<typeof goTo>) =>
      visit(() => goTo(...to) as unknown as Promise<unknown>)) as typeof goTo,
    openPage: async (...page) => visit(() => openPage(...page)),
    close: (result) => leave(() => closePage(page, result)),
    replace: (...to) => leave(() => replacePage(page, ...to)),
    go,
    say: (...words) => isPresent() && showAppSnackBar(...words),
    tell: async (...words) => (isPresent() ? tell(...words) : undefined),
    ask: async (spec) => (isPresent() ? showAppModal(spec, left) : undefined),
    load: async (begin) => {
      const loading = withProgressOrBack(async (back) => [checked(await begin(back))] as const);
      const loaded = await loading.catch((error: unknown) => {
        // Only now, since what is on the phone may be enough.
        if (isServersConcern(error) && !hasNetworkConnection()) endOffline();
        throw error;
      });
      if (!loaded || !isPresent()) throw new TaskOver();
      return loaded[0];
    },
    save: async (begin, { mustStay = false } = {}) => {
      session.throwIfAborted();
      if (!hasNetworkConnection()) endOffline();
      const saving = begin().then(checked);
      if (mustStay) return withProgress(() => saving);
      const saved = await withProgressOrBack(async () => [await saving] as const);
      if (saved) return saved[0];
      saving.catch(onFailure);
      throw new TaskOver();
    },
  };
}
