import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';

export interface TrackedEvent {
  readonly event: AnalyticsEventName;
  readonly properties: Readonly<Record<string, string | undefined>>;
  readonly at: DateTime;
}

/** Buffers events until the event services run. Tests open it to see the tracked events. */
export const trackedEvents = createBufferedChannel<TrackedEvent>();

/** Tracks an analytics event. Properties without a value are left out. */
export const logAnalyticsEvent = (
  event: AnalyticsEventName,
  properties: TrackedEvent['properties'] = {},
): void => trackedEvents.put({ event, properties, at: now() });

export const viewedScreens = createBufferedChannel<string>();

/** Reports a page view to the analytics platform. */
export const logScreenView = (screenName: string): void => viewedScreens.put(screenName);
