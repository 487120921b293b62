import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import { mailbox } from '#models/kernel/mailbox.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import type { AnalyticsEvent } from '#models/telemetry/events.ts';

export interface TrackedEvent {
  /** By its name in the catalogue, or with its own name. */
  readonly event: AnalyticsEventName | Pick<AnalyticsEvent, 'name' | 'isSystemEvent'>;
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

/** Tells of an event that has no place in the catalogue. */
export const trackAnalyticsEvent = ({ properties, ...event }: AnalyticsEvent): void =>
  trackedEvents.put({ event, properties, at: now() });

export const viewedScreens = mailbox<string>();

/** Tells the analytics platform what the member sees. */
export const logScreenView = (screenName: string): void => viewedScreens.put(screenName);
