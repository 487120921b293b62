import type { UserMessage } from '#design/hooks/userFacingError.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { containsBlockedWord, looksLikeContactInfo } from './userTextFilter.ts';

/** Returns the reason why the member can't use this text as their location. */
export function problemOfLocation(location: string): UserMessage | undefined {
  if (looksLikeContactInfo(location)) return accountTexts.locationCannotContainURLError;
  return containsBlockedWord(location)
    ? [commonTexts.error, accountTexts.profaneLocationError]
    : undefined;
}
