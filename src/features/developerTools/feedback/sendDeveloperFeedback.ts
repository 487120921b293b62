import { drawView } from '#design/images/drawView.ts';
import { runTask } from '#design/screen/runTask.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { FeedbackScreen } from './FeedbackScreen.tsx';

/**
 * Takes a screenshot of the page, and lets the tester annotate it and send it to the developers.
 */
export const sendDeveloperFeedback = () =>
  runTask(async (here) => {
    logAnalyticsEvent('sendFeedback');
    // Use the innermost page. The page around the tabs would also render the hidden tabs.
    const pages = document.querySelectorAll<HTMLElement>('[data-frame]:not([inert], [inert] *)');
    const picture = await here.load(() => drawView([...pages].at(-1)!));
    await here.openPage(FeedbackScreen, { picture }, { fullScreen: true });
  });
