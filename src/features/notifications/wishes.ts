import { mailbox } from '#telemetry/mailbox.ts';

/** Asks the home tab to let the member share a selfie of their workout. */
export const selfieShareWishes = mailbox<'selfie'>();
