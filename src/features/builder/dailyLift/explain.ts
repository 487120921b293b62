import { showAppModal } from '#design/layer/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';

/** Shows an explanation in a dialog. `modalName` is its name in analytics. */
export const explain = (modalName: string, message: string, title?: string): Promise<undefined> =>
  showAppModal({ title, message, viewed: { modalName }, buttons: [{ label: commonTexts.ok }] });
