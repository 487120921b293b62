import { useRef } from 'react';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Returns a function that logs the current and the previous tab of a summary. */
export function useTabReport(
  propertiesOfSummary: () => TrackedEvent['properties'],
): (currentTab: string) => void {
  const previousTab = useRef<string>(undefined);
  return (currentTab) => {
    if (currentTab === previousTab.current) return;
    logAnalyticsEvent('summaryViewed', {
      ...propertiesOfSummary(),
      currentTab,
      previousTab: previousTab.current,
    });
    previousTab.current = currentTab;
  };
}
