import { drawView } from '#design/images/drawView.ts';
import { runTask } from '#design/screen/runTask.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { FeedbackScreen } from './FeedbackScreen.tsx';

/** Lets a tester mark on a picture of the page what is wrong there, and send it to the developers. */
export const sendDeveloperFeedback = () =>
  runTask(async (here) => {
    logAnalyticsEvent('sendFeedback');
    const page = document.querySelector<HTMLElement>('[data-transition]:not([inert], [inert] *)')!;
    const picture = await here.load(() => drawView(page));
    await here.openPage(FeedbackScreen, { picture }, { fullScreen: true });
  });
