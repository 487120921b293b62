import type { DateTime } from '#models/kernel/dateTime.ts';
import { isWithin, minutes, now } from '#models/kernel/dateTime.ts';
import { onSessionEnd } from '#store/session.ts';

const COUNTS_FOR = minutes(10);
let provenAt: DateTime | undefined;
onSessionEnd(() => (provenAt = undefined));

/** To be called when the identity provider has taken the password of the member who is signed in. */
export const notePasswordProof = (): void => {
  provenAt = now();
};

/** Whether the member has typed the right password just now. A reload forgets it. */
export const hasPasswordProof = (): boolean =>
  provenAt !== undefined && isWithin(COUNTS_FOR, provenAt);
