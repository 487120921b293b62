import { drawView } from '#design/images/drawView.ts';
import { withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { openPage } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { FeedbackScreen } from './FeedbackScreen.tsx';
import { uploadFeedback } from './uploadFeedback.ts';

/** Lets a tester mark on a picture of the page what is wrong there, and send it to the developers. */
export async function sendDeveloperFeedback(): Promise<void> {
  logAnalyticsEvent('sendFeedback');
  const page = document.querySelector<HTMLElement>('[data-transition]:not([inert], [inert] *)')!;
  const picture = await withProgress(() => drawView(page));
  const feedback = await openPage(FeedbackScreen, { picture }, { fullScreen: true });
  if (feedback) showAppSnackBar(await uploadFeedback(feedback.text, feedback.picture));
}
