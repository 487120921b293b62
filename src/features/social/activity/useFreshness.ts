import { useEffect, useRef } from 'react';
import type { Load } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { useWhen } from '#design/screen/useWhen.ts';
import { between, minutes, now } from '#models/kernel/dateTime.ts';
import { usePageVisible } from '#navigation/pageLife.ts';

const FRESH = minutes(31);

/** Loads anew what the member comes back to after a while. A load that failed makes nothing fresh. */
export function useFreshness({ busy, error, reload }: Pick<Load, 'busy' | 'error' | 'reload'>) {
  const isVisible = usePageVisible();
  const loadedAt = useRef(now());
  const isLoaded = !busy && error === undefined;
  useEffect(() => {
    if (isLoaded) loadedAt.current = now();
  }, [isLoaded]);
  const refresh = () => {
    if (isVisible && !busy && between(loadedAt.current, now()) >= FRESH) reload();
  };
  useOnResume(refresh);
  useWhen(isVisible, refresh);
}
