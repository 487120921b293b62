import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { detailsTexts } from '#l10n/details.ts';

/** Stands in the place of a program that can't be joined any more, and leads on to others. */
export const ProgramUnavailable = () => (
  <EmptyState
    title={detailsTexts.programUnavailable}
    subtitle={detailsTexts.programUnavailableDescription}
  >
    <AppButton label={detailsTexts.browsePrograms} onTap={() => openExplore('program')} />
  </EmptyState>
);
