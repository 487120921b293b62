import { basicTexts } from '#l10n/basic.ts';
import css from './AppModal.module.css';
import { AppModal } from './AppModal.tsx';
import type { AppModalSpec } from './AppModalSpec.ts';
import { openDialog } from './openDialog.ts';

/**
 * Shows a dialog, and returns its result. Undefined if the member dismissed it.
 *
 *     const leaves = await showAppModal({
 *       title: texts.areYouSure,
 *       buttons: [{ label: texts.leaveProgram, action: () => true }],
 *     });
 */
export function showAppModal<Result = undefined>(
  spec: AppModalSpec<Result>,
  /** Closes the dialog when it is aborted. */
  signal?: AbortSignal,
): Promise<Result | undefined> {
  if (signal?.aborted) return Promise.resolve(undefined);
  const { title, message, barrierDismissible, className } = spec;
  const dialog = openDialog<Result>((controls) => <AppModal spec={spec} {...controls} />, {
    label: [title, message].filter(Boolean).join('\n') || basicTexts.info,
    barrierDismissible,
    className,
  });
  signal?.addEventListener('abort', () => dialog.close());
  return dialog.result;
}

/** Shows a message with an OK button, and waits until the member closes it. */
export const showAlert = (title: string | undefined, message: string): Promise<undefined> =>
  showAppModal({ title, message, buttons: [{ label: basicTexts.ok }] });

/** If `isBusy` is true, the member can't close the dialog. */
const openProgress = (isBusy: boolean) =>
  openDialog(
    (controls) => (
      <AppModal spec={{ viewed: { modalName: basicTexts.loading } }} {...controls} isBusy />
    ),
    { label: basicTexts.loading, isBusy, closesForLinks: true, className: css.late },
  );

/** Shows a spinner while a task runs. The member can't use the app until then. */
export async function withProgress<Result>(task: () => Promise<Result>): Promise<Result> {
  const dialog = openProgress(true);
  try {
    return await task();
  } finally {
    dialog.close();
  }
}

/**
 * Like `withProgress`, but the member can go back. The result is then undefined, and the task's
 * signal is aborted.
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
