import { basicTexts } from '#l10n/basic.ts';
import { AppModal } from './AppModal.tsx';
import type { AppModalSpec } from './AppModalSpec.ts';
import { openDialog } from './openDialog.ts';

/**
 * Shows a dialog and waits for its result: nothing if the member dismissed it.
 *
 *     const leaves = await showAppModal({
 *       title: texts.areYouSure,
 *       buttons: [{ label: texts.leaveProgram, action: () => true }],
 *     });
 */
export function showAppModal<Result = undefined>(
  spec: AppModalSpec<Result>,
  /** Closes it when there is nothing left to ask. */
  until?: AbortSignal,
): Promise<Result | undefined> {
  if (until?.aborted) return Promise.resolve(undefined);
  const { title, message, barrierDismissible, className } = spec;
  const dialog = openDialog<Result>((controls) => <AppModal spec={spec} {...controls} />, {
    label: [title, message].filter(Boolean).join('\n') || basicTexts.info,
    barrierDismissible,
    className,
  });
  until?.addEventListener('abort', () => dialog.close());
  return dialog.result;
}

/** Says what the member can only take note of, and waits until they have. */
export const tell = (title: string | undefined, message: string): Promise<undefined> =>
  showAppModal({ title, message, buttons: [{ label: basicTexts.ok }] });

/** A busy dialog can't be left. */
const openProgress = (isBusy: boolean) =>
  openDialog(
    (controls) => (
      <AppModal spec={{ viewed: { modalName: basicTexts.loading } }} {...controls} isBusy />
    ),
    { label: basicTexts.loading, isBusy, asksNothing: true },
  );

/** Keeps the member waiting, in front of a spinner, for as long as the task runs. */
export async function withProgress<Result>(task: () => Promise<Result>): Promise<Result> {
  const dialog = openProgress(true);
  try {
    return await task();
  } finally {
    dialog.close();
  }
}

/**
 * The same for a task whose result the member can do without: there is none if they go back. The task
 * gets a signal, by which it may stop then.
 */
export async function withProgressOrBack<Result>(
  task: (left: AbortSignal) => Promise<Result>,
): Promise<Result | undefined> {
  const dialog = openProgress(false);
  const left = new AbortController();
  const back = dialog.result.then(() => left.abort());
  try {
    return await Promise.race([task(left.signal), back as Promise<undefined>]);
  } finally {
    dialog.close();
  }
}
