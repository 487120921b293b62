import { memberMailbox } from '#store/memberMailbox.ts';

/** Asks the home tab to let the member share a selfie of their workout. */
export const selfieShareWishes = memberMailbox<'selfie'>();
