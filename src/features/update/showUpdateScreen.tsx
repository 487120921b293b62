import { openDialog } from '#design/layer/openDialog.ts';
import { shellTexts } from '#l10n/shell.ts';
import { onSessionEnd } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './UpdateScreen.module.css';
import { UpdateScreen } from './UpdateScreen.tsx';

/** Members can only postpone a recommended update. */
export type UpdateNeed = 'recommended' | 'required';

interface OpenScreen {
  readonly need: UpdateNeed;
  readonly result: Promise<unknown>;
  readonly close: () => void;
}
let shown: OpenScreen | undefined;

let wasShown = false;
onSessionEnd(() => (wasShown = false));

/** True if the update screen was shown since sign-in. Other announcements are then skipped. */
export const wasUpdateScreenShown = (): boolean => wasShown;

/**
 * Covers the app with the update screen. A required update replaces a recommended one, but not vice
 * versa.
 */
export function showUpdateScreen(need: UpdateNeed): void {
  if (shown?.need === need || shown?.need === 'required') return;
  logAnalyticsEvent('screenViewed', { screenTitle: shellTexts.forceUpdateHeader });
  wasShown = true;
  const before = shown;
  const isRequired = need === 'required';
  const screen = openDialog(
    ({ close }) => <UpdateScreen onLater={isRequired ? undefined : () => close()} />,
    {
      label: isRequired ? shellTexts.forceUpdateHeader : shellTexts.softForceUpdateHeader,
      isBusy: isRequired,
      className: css.cover,
    },
  );
  shown = { need, ...screen };
  before?.close();
  void screen.result.then(() => {
    if (shown?.close !== screen.close) return;
    shown = undefined;
    if (isRequired) showUpdateScreen(need); // show the screen again if a log-out has closed it
  });
}

export function closeUpdateScreen(): void {
  const screen = shown;
  shown = undefined;
  screen?.close();
}

export async function updateScreenClosed(): Promise<void> {
  while (shown) await shown.result;
}
