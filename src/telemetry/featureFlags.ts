import type { UserInfo } from '#models/account/userInfo.ts';
import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';

/** The member whose feature flags apply, or the installation if no member is signed in. */
export interface FlagUser {
  readonly member: UserInfo | undefined;
  readonly installationId: string;
  readonly featureGroups: readonly string[] | undefined;
  readonly environment: string;
  /** Requests the flags again, even if the user and the groups are the same. */
  readonly force?: boolean;
}

export const flagUsers = createBufferedChannel<FlagUser>();

/** Sets the user whose flags apply. The flags arrive in the store later. */
export const identifyFeatureFlagUser = (user: FlagUser): void => flagUsers.put(user);

interface TextFlagRequest {
  readonly flag: string;
  readonly resolve: (text: string) => void;
}
export const textFlagRequests = createBufferedChannel<TextFlagRequest>();

/**
 * Returns the value of a string flag when the flags have loaded, or an empty string if it has none.
 */
export const textOfFlag = (flag: string): Promise<string> =>
  new Promise((resolve) => textFlagRequests.put({ flag, resolve }));
