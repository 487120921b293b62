import { list, map } from '../kernel/collections.ts';
import type { Kind } from '../kernel/kinds.ts';
import { dateTime, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, optional, record } from '../kernel/record.ts';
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
const eventValue: Kind<number> = {
  ...real,
  read: (json) => real.read(json === 'true' ? 1 : json === 'false' ? 0 : json),
};

/** The short keys are in events that older versions of the app have stored. */
const eventPayloadFields = {
  id: text,
  type: EventType,
  source: keyed(['source', 'src'], EventSource),
  name: text,
  anonymousId: keyed(['anonymousId', 'aid'], optional(text)),
  userId: optional(text),
  sessionId: keyed(['sessionId', 'sid'], text),
  deviceId: keyed(['deviceId', 'did'], text),
  deviceModel: text,
  deviceVersion: text,
  appName: text,
  appVersion: keyed(['appVersion', 'av'], text),
  appBuild: text,
  osVersion: text,
  osName: text,
  osBuild: optional(text),
  timezone: keyed(['timezone', 'tz'], text),
  timestamp: keyed(['timestamp', 'ect'], dateTime),
  properties: keyed(['properties', 'props'], optional(map(text, text))),
  value: keyed(['value', 'val'], optional(eventValue)),
  workoutId: optional(text),
  setId: optional(text),
  activityId: optional(text),
};
export interface EventPayload extends Shape<typeof eventPayloadFields> {}
export const EventPayload = record<EventPayload>('EventPayload', eventPayloadFields);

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
  readonly fromWhereRowNumber?: number | undefined;
  readonly fromWhereRankWithinRow?: number | undefined;
  readonly numDisplayed?: number | undefined;
  readonly customProperties?: Readonly<Record<string, string>> | undefined;
}
