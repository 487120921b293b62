import { useEffect, useEffectEvent, useRef } from 'react';
import { between, minutes, now } from '#models/kernel/dateTime.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import type { ChangingData } from '#store/dataChanges.ts';
import { dataChanges } from '#store/dataChanges.ts';
import { useEffectWhen } from './useEffectWhen.ts';
import type { Load } from './useLoad.ts';
import { useOnResume } from './useOnResume.ts';

const MAX_AGE = minutes(31);

/**
 * Reloads outdated data. `useReloadWhenStale(load, 'workouts')` reloads after each change to the
 * member's workouts, also while the page is covered. Changes during a load cause a single reload
 * after it. When the member returns to the page or the app, data reloads if it is more than half an
 * hour old or if the last reload failed.
 */
export function useReloadWhenStale(
  { busy, error, reload }: Pick<Load, 'busy' | 'error' | 'reload'>,
  ...dependsOn: readonly ChangingData[]
) {
  const isVisible = usePageVisible();
  const changes = dataChanges.use((counts) =>
    dependsOn.reduce((sum, data) => sum + counts[data], 0),
  );
  /** The number of changes when the latest load started. Log-out resets the number to 0. */
  const requested = useRef(changes);
  const loaded = useRef({ at: now(), changes });
  useEffectWhen(busy, () => {
    requested.current = changes;
  });
  useEffectWhen(!busy && error === undefined, () => {
    loaded.current = { at: now(), changes: requested.current };
  });

  const reloadAfterChange = useEffectEvent(() => {
    if (!busy && requested.current < changes) reload();
  });
  useEffect(() => reloadAfterChange(), [busy, changes]);

  const refresh = () => {
    const { at: time, changes: loadedChanges } = loaded.current;
    if (isVisible && !busy && (loadedChanges < changes || between(time, now()) >= MAX_AGE))
      reload();
  };
  useOnResume(refresh);
  useEffectWhen(isVisible, refresh);
}
