import { EmptyState } from '#design/text/EmptyState.tsx';
import { progressTexts } from '#l10n/progress.ts';

/** At an address that names nothing there is, or a list that has become empty. */
export const NothingHere = () => (
  <EmptyState title={progressTexts.uhoh} subtitle={progressTexts.notWhatYoureLookingFor} />
);
