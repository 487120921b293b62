import { runTask } from '#design/hooks/runTask.ts';
import { renderToImage } from '#design/images/renderToImage.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { FeedbackScreen } from './FeedbackScreen.tsx';

/**
 * Takes a screenshot of the page, and lets the tester annotate it and send it to the developers.
 */
export const sendDeveloperFeedback = () =>
  runTask(async (context) => {
    logAnalyticsEvent('sendFeedback');
    // Use the innermost page. The page around the tabs would also render the hidden tabs.
    const pages = document.querySelectorAll<HTMLElement>('[data-frame]:not([inert], [inert] *)');
    const picture = await context.load(() => renderToImage([...pages].at(-1)!));
    await context.openPage(FeedbackScreen, { picture }, { fullScreen: true });
  });
