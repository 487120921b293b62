/*
 * Reports an unsaved answer; it takes no arguments, so it fits as `onRefused`.
 */
import { tell } from '#design/layer/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';

export const tellNotSaved = () => tell(commonTexts.error, socialTexts.failedToUpdatePersonalInfo);
