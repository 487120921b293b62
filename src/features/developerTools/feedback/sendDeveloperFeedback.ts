import { drawView } from '#design/images/drawView.ts';
import { runTask } from '#design/screen/runTask.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { FeedbackScreen } from './FeedbackScreen.tsx';

/** Lets a tester mark on a picture of the page what is wrong there, and send it to the developers. */
export const sendDeveloperFeedback = () =>
  runTask(async (here) => {
    logAnalyticsEvent('sendFeedback');
    // The page of a tab lies in that of the shell, where the hidden tabs would be drawn, too.
    const pages = document.querySelectorAll<HTMLElement>('[data-frame]:not([inert], [inert] *)');
    const picture = await here.load(() => drawView([...pages].at(-1)!));
    await here.openPage(FeedbackScreen, { picture }, { fullScreen: true });
  });
