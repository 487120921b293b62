import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/developer_tools');

export interface ErrorScope {
  readonly tags: Readonly<Record<string, string>>;
  readonly user: { readonly id: string } | null;
}

/** Lets the shell's own crash reports say the same as the app's. */
export const sendErrorScopeToHost = (scope: ErrorScope) => channel.call('setSentryScope', scope);
