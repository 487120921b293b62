import { useTask } from '#design/hooks/useTask.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';

export const exitQuestion = {
  title: builderTexts.exitDialogTitle,
  buttons: [
    {
      label: commonTexts.exit,
      action: () => true,
      testKey: 'workout-builder-should-exit-button',
    },
    { label: commonTexts.cancel },
  ],
};

/** Asks for confirmation when the member leaves the page with unsaved changes. */
export function useExitQuestion(isUnsaved: boolean, leave: () => void): void {
  const [, ask] = useTask(async (context) => {
    if (await context.showModal(exitQuestion)) leave();
  });
  useBackHandler(() => void ask(), isUnsaved);
}
