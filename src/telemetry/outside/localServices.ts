import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { isVideoPlaying } from '#host/video.ts';
import type {
  AnalyticsPlatform,
  ConnectFlags,
  ErrorReportService,
  OutsideServices,
} from './services.ts';

const DELAY_MS = 5_000;

/**
 * Returns a function that collects records. They are sent together after a delay, or when the
 * member leaves the app.
 */
function batchSender(path: string): (record: object) => void {
  let records: object[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  function send(): void {
    clearTimeout(timer);
    timer = undefined;
    if (records.length === 0) return;
    // A request with `keepalive` can outlive the page, but its size is limited.
    const keepalive = appLifecycle() === 'paused';
    const request = { method: 'POST', body: JSON.stringify(records), keepalive };
    records = [];
    fetch(`/cloud/outside/${path}`, request).catch(() => {}); // not worth a retry
  }
  const sendUnlessPlaying = (): void => {
    if (isVideoPlaying()) timer = setTimeout(sendUnlessPlaying, DELAY_MS);
    else send();
  };
  subscribeToAppLifecycle((state) => {
    if (state === 'paused') send();
  });

  return (record) => {
    records.push(record);
    timer ??= setTimeout(sendUnlessPlaying, DELAY_MS);
  };
}

function localAnalyticsPlatform(): AnalyticsPlatform {
  const send = batchSender('analytics');
  return {
    logEvent: (event) => send({ event }),
    logScreenView: (screen) => send({ screen }),
  };
}

function localErrorReports(): ErrorReportService {
  return { capture: batchSender('errors'), log: batchSender('logs'), trace: batchSender('traces') };
}

type FlagValues = Readonly<Record<string, boolean | string>>;

/** Polls the flags, so that changes by a developer apply within seconds. */
const connectLocalFlags: ConnectFlags = (context, onChange) => {
  let values: FlagValues | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const closing = new AbortController();

  async function loadFlags(): Promise<void> {
    const body = JSON.stringify(context);
    const { signal } = closing;
    const response = await fetch('/cloud/outside/flags', { method: 'POST', body, signal });
    if (!response.ok) throw new Error(`Loading the flags failed with status ${response.status}`);
    const before = values ?? {};
    const now = (await response.json()) as FlagValues;
    values = now;
    const changed = Object.keys(now).filter((flag) => now[flag] !== before[flag]);
    if (changed.length > 0) onChange(changed);
  }

  const ready = new Promise<void>((resolve) => {
    async function follow(): Promise<void> {
      // In the background, only load the first values.
      const canWait = values !== undefined && appLifecycle() === 'paused';
      if (!canWait) await loadFlags().then(resolve, () => {});
      if (!closing.signal.aborted) timer = setTimeout(follow, DELAY_MS);
    }
    void follow();
  });

  return {
    ready,
    isOn: (flag) => values?.[flag] === true,
    textOf(flag): string {
      const value = values?.[flag];
      return typeof value === 'string' ? value : '';
    },
    close(): void {
      closing.abort();
      clearTimeout(timer);
    },
  };
};

/** Third-party services that the mock server simulates. */
export const localServices = (): OutsideServices => ({
  analytics: localAnalyticsPlatform(),
  errorReports: localErrorReports(),
  connectFlags: connectLocalFlags,
});
