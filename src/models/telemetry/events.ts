/*
 * Models analytics events and the batches that group them. Each event carries its own session,
 * device, app and time, so it can be understood apart from its batch. Reading also accepts the
 * formats of stored events, with short keys and with text in place of numbers.
 */
import type { Codec } from '../kernel/codecs.ts';
import { dateTime, real, text } from '../kernel/codecs.ts';
import { list, map } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const EventType = wireEnum('EventType', {
  systemEvent: 'SystemEvent',
  userEvent: 'UserEvent',
});
export type EventType = MemberOf<typeof EventType>;

export const EventSource = wireEnum('EventSource', {
  trainer: 'Trainer',
  mobile: 'Mobile',
  web: 'Web',
});
export type EventSource = MemberOf<typeof EventSource>;

/** Reads "true" and "false" as 1 and 0, because older versions of the app stored them. */
const eventValue: Codec<number> = {
  ...real,
  // Only these two strings are converted; anything else goes to `real` as it is. Writing isn't
  // overridden, so a stored "true" reads as 1 and is a plain number from then on.
  read: (json) => real.read(json === 'true' ? 1 : json === 'false' ? 0 : json),
};

/** The short keys are in events that older versions of the app have stored. */
const eventPayloadFields = {
  id: text,
  type: EventType,
  source: withKey(['source', 'src'], EventSource),
  name: text,
  anonymousId: withKey(['anonymousId', 'aid'], optional(text)),
  userId: optional(text),
  sessionId: withKey(['sessionId', 'sid'], text),
  deviceId: withKey(['deviceId', 'did'], text),
  deviceModel: text,
  deviceVersion: text,
  appName: text,
  appVersion: withKey(['appVersion', 'av'], text),
  appBuild: text,
  osVersion: text,
  osName: text,
  osBuild: optional(text),
  timezone: withKey(['timezone', 'tz'], text),
  timestamp: withKey(['timestamp', 'ect'], dateTime),
  properties: withKey(['properties', 'props'], optional(map(text, text))),
  value: withKey(['value', 'val'], optional(eventValue)),
  workoutId: optional(text),
  setId: optional(text),
  activityId: optional(text),
};
/**
 * In each pair of keys the first equals the property name and the second is the short form, as
 * with `sessionId` and `sid`. Fields without a pair have a single key in either format.
 */
export interface EventPayload extends Shape<typeof eventPayloadFields> {}
export const EventPayload = record<EventPayload>('EventPayload', eventPayloadFields);

/**
 * `createdAt` belongs to the batch. The time of an event is its own `timestamp`.
 */
const batchPayloadFields = {
  id: text,
  createdAt: dateTime,
  events: list(EventPayload),
};
export interface BatchPayload extends Shape<typeof batchPayloadFields> {}
export const BatchPayload = record<BatchPayload>('BatchPayload', batchPayloadFields);

/** The place from which a page was opened, for analytics. */
export interface EventBreadcrumbs {
  readonly fromWhereTab?: string | undefined;
  readonly fromWherePage?: string | undefined;
  readonly fromWhereRow?: string | undefined;
  readonly previousPage?: string | undefined;
  /**
   * Compare the numbers with undefined instead of testing whether they are truthy, because 0 is a
   * number too.
   */
  readonly fromWhereRowNumber?: number | undefined;
  readonly fromWhereRankWithinRow?: number | undefined;
  readonly numDisplayed?: number | undefined;
  /**
   * The values have to be strings, as in the `properties` of an event, so convert numbers first.
   */
  readonly customProperties?: Readonly<Record<string, string>> | undefined;
}
