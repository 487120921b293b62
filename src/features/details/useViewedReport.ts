import { useEffect, useEffectEvent } from 'react';
import { exploreFilterProperties } from '#features/browse/exploreFilterProperties.ts';
import {
  breadcrumbProperties,
  programContentProperties,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { Origin } from './DetailsView.ts';

interface Viewed {
  readonly workout?: Workout | undefined;
  readonly program?: Program | undefined;
}

/** Tells analytics once what the member looks at, as soon as it is known, and again of the next. */
export function useViewedReport({ workout, program }: Viewed, origin: Origin): void {
  const id = workout?.id ?? program?.id;
  const report = useEffectEvent(() => {
    const { fromWhere, breadcrumbs, isLinked } = origin;
    const properties = {
      fromWhere,
      ...(breadcrumbs && breadcrumbProperties(breadcrumbs)),
      ...exploreFilterProperties(),
      ...selectFromStore((state) => ({
        ...(program && programContentProperties(state, program)),
        ...(workout && workoutContentProperties(state, workout)),
      })),
    };
    logAnalyticsEvent(workout ? 'workoutDetailsViewed' : 'programDetailsViewed', properties);
    if (isLinked) logAnalyticsEvent('deepLinkOpened', properties);
  });
  useEffect(() => {
    if (id !== undefined) report();
  }, [id]);
}
