import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import { mailbox } from '#models/kernel/mailbox.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';

export interface TrackedEvent {
  readonly event: AnalyticsEventName;
  readonly properties: Readonly<Record<string, string | undefined>>;
  readonly at: DateTime;
}

/** They wait here until the event services run. A test opens it to see what was tracked. */
export const trackedEvents = mailbox<TrackedEvent>();

/** Tells what the member did. Properties without a value are left out. */
export const logAnalyticsEvent = (
  event: AnalyticsEventName,
  properties: TrackedEvent['properties'] = {},
): void => trackedEvents.put({ event, properties, at: now() });

export const viewedScreens = mailbox<string>();

/** Tells the analytics platform what the member sees. */
export const logScreenView = (screenName: string): void => viewedScreens.put(screenName);
