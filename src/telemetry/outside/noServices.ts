import type { OutsideServices } from './services.ts';

const ignore = (): void => {};

/** For a build whose services nobody has chosen yet: it tells nobody anything, and every flag is off. */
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
