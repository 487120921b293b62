import { useEffect } from 'react';
import { darkenStatusBar } from '#host/statusBar.ts';
import { usePageVisible } from '#navigation/pageLife.ts';

/** For a page whose top is dark in both themes, while the member sees it. */
export function useDarkStatusBar(isDark = true): void {
  const isVisible = usePageVisible();
  useEffect(() => (isDark && isVisible ? darkenStatusBar() : undefined), [isDark, isVisible]);
}
