import { ContentCard } from '#design/cards/ContentCard.tsx';
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import { liveLineOf } from '#design/cards/ContentCardView.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';

interface LiveClassCardProps {
  readonly live: LiveWorkout;
  /** The title of its row. */
  readonly fromWhere: string;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** A class that is streamed at a fixed time. */
export function LiveClassCard({ live, fromWhere, breadcrumbs }: LiveClassCardProps) {
  const { id: liveWorkoutId, workoutId, utcScheduledAt, liveType } = live;
  const workout = useFromStore((state) => state.workouts?.get(workoutId));
  const view: ContentCardView = {
    title: workout?.title ?? '',
    assetId: live.assetId ?? workout?.assetId,
    minutes: durationMinutes(live.duration ?? workout?.duration),
    targetArea: workout?.targetArea,
    level: workout?.level,
    liveClass: { startsAt: utcScheduledAt, type: liveType },
  };
  return (
    <ContentCard
      size="smallCard"
      view={{ ...view, subtitle: liveLineOf(view) }}
      onTap={() =>
        goTo('workoutDetails', {
          workoutId,
          liveWorkoutId,
          fromWhere,
          fullScreenDialog: true,
          extra: { breadcrumbs },
        })
      }
    />
  );
}
