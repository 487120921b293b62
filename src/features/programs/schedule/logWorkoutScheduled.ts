import {
  breadcrumbProperties,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

export function logWorkoutScheduled(
  workout: Workout | undefined,
  breadcrumbs: EventBreadcrumbs = {},
  more: TrackedEvent['properties'] = {},
): void {
  logAnalyticsEvent('workoutScheduled', {
    ...more,
    ...(workout && selectFromStore((state) => workoutContentProperties(state, workout))),
    ...breadcrumbProperties(breadcrumbs),
  });
}
