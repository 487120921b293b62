import { drawView } from '#design/images/drawView.ts';
import { withProgress } from '#design/layer/showAppModal.tsx';
import { openPage } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { FeedbackScreen } from './FeedbackScreen.tsx';

/** Lets a tester mark on a picture of the page what is wrong there, and send it to the developers. */
export async function sendDeveloperFeedback(): Promise<void> {
  logAnalyticsEvent('sendFeedback');
  const page = document.querySelector<HTMLElement>('[data-transition]:not([inert], [inert] *)')!;
  const picture = await withProgress(() => drawView(page));
  await openPage(FeedbackScreen, { picture }, { fullScreen: true });
}
