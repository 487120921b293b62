/*
 * Keeps both texts as a tuple, so they can be spread into a call.
 */
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';

export const notSaved = [commonTexts.error, socialTexts.failedToUpdatePersonalInfo] as const;
