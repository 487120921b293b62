import type { UserInfo } from '#models/account/userInfo.ts';
import { mailbox } from '#models/kernel/mailbox.ts';

/** Whose flags count: a member's, or those of an installation that nobody has signed in on. */
export interface FlagUser {
  readonly member: UserInfo | undefined;
  readonly installationId: string;
  readonly featureGroups: readonly string[] | undefined;
  readonly environment: string;
  /** Asks the service again even if it is the same user in the same groups. */
  readonly force?: boolean;
}

export const flagUsers = mailbox<FlagUser>();

/** Says whose flags count from now on. Nobody waits for them: they come into the store. */
export const identifyFeatureFlagUser = (user: FlagUser): void => flagUsers.put(user);

interface TextFlagQuestion {
  readonly flag: string;
  readonly answer: (text: string) => void;
}
export const textFlagQuestions = mailbox<TextFlagQuestion>();

/** Reads a flag whose value is a text, once the service has answered; an empty one if it has none. */
export const textOfFlag = (flag: string): Promise<string> =>
  new Promise((answer) => textFlagQuestions.put({ flag, answer }));
