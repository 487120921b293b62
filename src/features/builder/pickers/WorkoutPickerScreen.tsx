/*
 * Shows the member's custom workouts page by page and closes with the one that is tapped. The
 * program builder waits for this result and adds the workout to its plan; if it gets none, it
 * changes nothing.
 */
import { usePagination } from '#design/hooks/usePagination.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { ownWorkoutPages } from '../ownWorkouts.ts';
import { OwnContentRow } from '../parts/OwnContentRow.tsx';
import { workoutFacts } from '../workoutFacts.ts';

/** Lets the member choose a custom workout, and returns it to the page below. */
export function WorkoutPickerScreen({ close }: PageProps<'workoutPicker'>) {
  const pages = usePagination(ownWorkoutPages);
  // The rows come from the store, while `pages` is handed to the list for the paging. A change to
  // the stored workouts therefore shows up here without loading again.
  const workouts = useFromStore((state) => state.userWorkouts);
  // The rows get no actions, so a tap can only choose a workout, not edit or delete it.
  return (
    <PageScaffold title={commonTexts.workouts} testKey="workout-picker-screen">
      <PagedList
        pages={pages}
        items={workouts}
        empty={
          <EmptyState
            title={builderTexts.createYourOwn}
            subtitle={builderTexts.emptyWorkoutBuilderBody}
          />
        }
      >
        {(workout) => (
          <OwnContentRow
            key={workout.id}
            title={workout.title ?? ''}
            assetId={workout.assetId}
            facts={workoutFacts(workout)}
            onTap={() => close(workout)}
          />
        )}
      </PagedList>
    </PageScaffold>
  );
}
