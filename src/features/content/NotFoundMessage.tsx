import { EmptyState } from '#design/text/EmptyState.tsx';
import { progressTexts } from '#l10n/progress.ts';

/** Shown for a URL without content, or for an empty list. */
export const NotFoundMessage = () => (
  <EmptyState title={progressTexts.uhoh} subtitle={progressTexts.notWhatYoureLookingFor} />
);
