import type { DateTime } from '#models/kernel/dateTime.ts';
import { isWithin, minutes, now } from '#models/kernel/dateTime.ts';
import { onSessionEnd } from '#store/session.ts';

const COUNTS_FOR = minutes(10);
let provenAt: DateTime | undefined;
onSessionEnd(() => (provenAt = undefined));

/** Call this when the identity provider has accepted the password of the signed-in member. */
export const notePasswordProof = (): void => {
  provenAt = now();
};

/** True if the member has entered their password within the last minutes. Lost after a reload. */
export const hasPasswordProof = (): boolean =>
  provenAt !== undefined && isWithin(COUNTS_FOR, provenAt);
