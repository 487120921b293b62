import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { detailsTexts } from '#l10n/details.ts';

/** Explains that a program is no longer available, with a link to other programs. */
export const ProgramUnavailable = () => (
  <EmptyState
    title={detailsTexts.programUnavailable}
    subtitle={detailsTexts.programUnavailableDescription}
  >
    <AppButton label={detailsTexts.browsePrograms} onTap={() => openExplore('program')} />
  </EmptyState>
);
