import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { detailsTexts } from '#l10n/details.ts';

/** Explains that a workout is no longer available, with a link to other workouts. */
export const WorkoutUnavailable = ({ isCustom = false }: { readonly isCustom?: boolean }) => (
  <EmptyState
    title={isCustom ? detailsTexts.thisWorkoutNoLongerExists : detailsTexts.workoutUnavailable}
    subtitle={isCustom ? detailsTexts.itHasBeenRemoved : detailsTexts.workoutUnavailableDescription}
  >
    <AppButton label={detailsTexts.browseWorkouts} onTap={() => openExplore('workout')} />
  </EmptyState>
);
