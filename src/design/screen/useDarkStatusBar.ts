import { useEffect } from 'react';
import { darkenStatusBar } from '#host/statusBar.ts';
import { usePageOnTop } from '#navigation/pageLife.ts';

/** For a page whose top is dark in both themes, while the member sees it. */
export function useDarkStatusBar(isDark = true): void {
  const isOnTop = usePageOnTop();
  useEffect(() => (isDark && isOnTop ? darkenStatusBar() : undefined), [isDark, isOnTop]);
}
