import type { Words } from '#design/screen/refusal.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { containsBlockedWord, looksLikeContactInfo } from './userTextFilter.ts';

/** Why a member can't say that they live there. */
export function problemOfLocation(location: string): Words | undefined {
  if (looksLikeContactInfo(location)) return accountTexts.locationCannotContainURLError;
  return containsBlockedWord(location)
    ? [commonTexts.error, accountTexts.profaneLocationError]
    : undefined;
}
