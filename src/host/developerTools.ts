import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/developer_tools');

export interface ErrorScope {
  readonly tags: Readonly<Record<string, string>>;
  readonly user: { readonly id: string } | null;
}

/** Lets the shell's own crash reports say the same as the app's. */
export const sendErrorScopeToHost = (scope: ErrorScope) => channel.call('setSentryScope', scope);

/** Counts from the next start of the app. */
export const setHostProxy = (proxy: { readonly host: string; readonly port: string }) =>
  channel.call('setProxy', proxy);

/** Ends the app as a fault of the shell would. */
export const crashHost = () => channel.call('crash');
