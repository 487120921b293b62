import { useRef } from 'react';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Tells analytics which tab of a summary the member looks at, and where they come from. */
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
