import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { LoadingSpinner } from '../figures/LoadingSpinner.tsx';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';
import { followPull } from './pullGesture.ts';
import css from './PullToRefresh.module.css';
import type { Load } from './useLoad.ts';

interface PullToRefreshProps {
  /** What `useLoad` and `usePages` give. */
  readonly loads: readonly Pick<Load, 'busy' | 'error' | 'reload'>[];
}

/** Stands first in a page, and loads it anew when a finger draws it down. */
export function PullToRefresh({ loads }: PullToRefreshProps) {
  const gap = useRef<HTMLDivElement>(null);
  const [isRefreshing, setRefreshing] = useState(false);
  if (isRefreshing && loads.every(({ busy }) => !busy)) setRefreshing(false);
  const refresh = useEffectEvent(() => {
    setRefreshing(true);
    for (const { reload } of loads) reload();
  });
  useEffect(() => followPull(gap.current!, refresh), []);

  const wasRefreshing = useRef(false);
  const tellFailure = useEffectEvent(() => {
    if (loads.some(({ error }) => error !== undefined)) showAppSnackBar(commonTexts.refreshError);
  });
  useEffect(() => {
    if (wasRefreshing.current && !isRefreshing) tellFailure(); // the list says so only at its end
    wasRefreshing.current = isRefreshing;
  }, [isRefreshing]);

  return (
    <div ref={gap} className={`${css.gap} ${isRefreshing ? css.refreshing : ''}`}>
      {isRefreshing && <LoadingSpinner />}
    </div>
  );
}
