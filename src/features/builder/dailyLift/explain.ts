import { showAppModal } from '#design/layer/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';

/** Explains something about today's workout; analytics know each explanation by its own name. */
export const explain = (modalName: string, message: string, title?: string): Promise<undefined> =>
  showAppModal({ title, message, viewed: { modalName }, buttons: [{ label: commonTexts.ok }] });
