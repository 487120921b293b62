import { onSessionEnd } from '#store/session.ts';

const COUNTS_FOR_MS = 10 * 60_000;
let provenAt = -Infinity;
onSessionEnd(() => (provenAt = -Infinity));

/** To be called when the identity provider has taken the password of the member who is signed in. */
export const notePasswordProof = (): void => {
  provenAt = Date.now();
};

/** Whether the member has typed the right password just now. A reload forgets it. */
export const hasPasswordProof = (): boolean => Date.now() - provenAt < COUNTS_FOR_MS;
