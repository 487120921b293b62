import type { OutsideServices } from './services.ts';

const ignore = (): void => {};

/** For builds without third-party services: nothing is sent, and all feature flags are off. */
export const noServices: OutsideServices = {
  analytics: { logEvent: ignore, logScreenView: ignore },
  errorReports: { capture: ignore, log: ignore, trace: ignore },
  connectFlags: () => ({
    ready: Promise.resolve(),
    isOn: () => false,
    textOf: () => '',
    close: ignore,
  }),
};
