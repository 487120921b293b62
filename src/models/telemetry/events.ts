import { list, map } from '../kernel/collections.ts';
import { bool, dateTime, integer, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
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

const analyticsEventFields = {
  name: text,
  properties: map(text, text),
  isSystemEvent: bool,
};
export interface AnalyticsEvent extends Shape<typeof analyticsEventFields> {}
export const AnalyticsEvent = record<AnalyticsEvent>('AnalyticsEvent', analyticsEventFields);

const eventPayloadFields = {
  id: text,
  type: EventType,
  source: EventSource,
  name: text,
  anonymousId: optional(text),
  userId: optional(text),
  sessionId: text,
  deviceId: text,
  deviceModel: text,
  deviceVersion: text,
  appName: text,
  appVersion: text,
  appBuild: text,
  osVersion: text,
  osName: text,
  osBuild: optional(text),
  timezone: text,
  timestamp: dateTime,
  properties: optional(map(text, text)),
  value: optional(real),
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

const eventBreadcrumbsFields = {
  fromWhereTab: optional(text),
  fromWherePage: optional(text),
  fromWhereRow: optional(text),
  previousPage: optional(text),
  fromWhereRowNumber: optional(integer),
  fromWhereRankWithinRow: optional(integer),
  numDisplayed: optional(integer),
  customProperties: optional(map(text, text)),
};
export interface EventBreadcrumbs extends Shape<typeof eventBreadcrumbsFields> {}
export const EventBreadcrumbs = record<EventBreadcrumbs>(
  'EventBreadcrumbs',
  eventBreadcrumbsFields,
);
