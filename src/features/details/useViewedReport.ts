/*
 * Sends an analytics event whenever the id of the viewed content changes to a defined one. A ref
 * remembers whether something was already reported, since the first view and those reached by
 * swiping carry different properties.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import {
  breadcrumbProperties,
  programContentProperties,
  wireNamesOf,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import { exploreFilterProperties } from '#features/filters/exploreFilterProperties.ts';
import { formatDate } from '#l10n/format.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { Origin } from './DetailsView.ts';

interface Viewed {
  readonly workout?: Workout | undefined;
  readonly program?: Program | undefined;
}

/** Logs each workout or program that the member views, once it has loaded. */
export function useViewedReport({ workout, program }: Viewed, origin: Origin): void {
  // The workout takes precedence if both are given, as it does for the name of the event.
  const id = workout?.id ?? program?.id;
  const isSwipedTo = useRef(false);
  // As an effect event, this reads the latest content and origin without making the effect run
  // again when they change.
  const report = useEffectEvent(() => {
    const { fromWhere, breadcrumbs, isLinked } = origin;
    const properties = {
      fromWhere,
      ...(breadcrumbs && breadcrumbProperties(breadcrumbs)),
      ...(!isSwipedTo.current && exploreFilterProperties()),
      ...selectFromStore((state) => ({
        ...(program && programContentProperties(state, program)),
        ...(workout && workoutContentProperties(state, workout)),
      })),
      // Analytics expects other properties for workouts after the first one.
      ...(isSwipedTo.current
        ? {
            publishedAt: workout?.publishedAt && formatDate(workout.publishedAt),
            recommended: 'false',
          }
        : wireNamesOf(workout ?? { level: program?.level })),
    };
    // Set only after the properties are built. The first workout thus still gets the filter
    // properties, and the next one gets recommended: 'false'.
    isSwipedTo.current = true;
    logAnalyticsEvent(workout ? 'workoutDetailsViewed' : 'programDetailsViewed', properties);
    if (isLinked) logAnalyticsEvent('deepLinkOpened', properties);
  });
  // While loading, the id is undefined and nothing is logged. New data for the same id doesn't log
  // again, but swiping back to an earlier workout does.
  useEffect(() => {
    if (id !== undefined) report();
  }, [id]);
}
