import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/developer_tools');

export interface ErrorScope {
  readonly tags: Readonly<Record<string, string>>;
  readonly user: { readonly id: string } | null;
}

/**
 * Adds the tags and the member of the app's error reports to the crash reports of the native shell.
 */
export const sendErrorScopeToHost = (scope: ErrorScope) => channel.call('setSentryScope', scope);

/** Sets a proxy for all requests. Takes effect at the next start of the app. */
export const setHostProxy = (proxy: { readonly host: string; readonly port: string }) =>
  channel.call('setProxy', proxy);

/** Crashes the native shell, to test its crash reports. */
export const crashHost = () => channel.call('crash');
