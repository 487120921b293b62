import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { programsTexts } from '#l10n/programs.ts';

/** Stands in the place of a program that can't be joined any more, and leads on to others. */
export const ProgramUnavailable = () => (
  <EmptyState
    title={programsTexts.programUnavailable}
    subtitle={programsTexts.programUnavailableDescription}
  >
    <AppButton label={programsTexts.browsePrograms} onTap={() => openExplore('program')} />
  </EmptyState>
);
