import type { ReactElement } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { captureElement } from './captureElement.ts';

const TIME_LIMIT = 10_000;

export interface CapturedView {
  /** As large as its picture shall be. */
  readonly view: ReactElement;
  /** Ends when all that it loads is there; it is not waited for any longer than 10 seconds. */
  readonly ready?: Promise<unknown> | undefined;
}

async function capture(
  { view, ready }: CapturedView,
  host: HTMLElement,
): Promise<Blob | undefined> {
  const place = host.appendChild(document.createElement('div'));
  const root = createRoot(place, { onUncaughtError: reportCaughtError });
  let timer: ReturnType<typeof setTimeout> | undefined;
  try {
    flushSync(() => root.render(view));
    const limit = new Promise((resolve) => {
      timer = setTimeout(resolve, TIME_LIMIT);
    });
    await Promise.race([ready, limit]);
    return await captureElement(place);
  } catch (error) {
    reportCaughtError(error);
    return undefined;
  } finally {
    clearTimeout(timer);
    root.unmount();
  }
}

/** Makes a picture of each view, beside the screen where nobody sees it; nothing for one that fails. */
export async function captureViews(
  views: readonly CapturedView[],
): Promise<readonly (Blob | undefined)[]> {
  const host = document.createElement('div');
  host.inert = true;
  Object.assign(host.style, { position: 'fixed', top: '0', left: '100vw', width: 'max-content' });
  (document.getElementById('root') ?? document.body).append(host);
  try {
    return await Promise.all(views.map((one) => capture(one, host)));
  } finally {
    host.remove();
  }
}
