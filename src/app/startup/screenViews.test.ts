import { beforeEach, expect, test } from 'vitest';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { pageAt } from '#navigation/pages.ts';
import type { Stack } from '#navigation/stack.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { trackScreenView } from './screenViews.ts';

const stackOf = (...addresses: readonly string[]): Stack => ({
  pages: addresses.map((url) => pageAt(url)),
  tabs: firstHomeTabs,
});

let events: TrackedEvent[] = [];
beforeEach(() => {
  events = [];
  trackedEvents.open((event) => events.push(event));
});

test.each<[string, TrackedEvent['event'] | undefined, object?]>([
  [
    '/app/progress-over-time-volume',
    'statsInteractionOccurred',
    { stats: 'Volume', fromWhere: 'Home' },
  ],
  ['/app/help', 'screenViewed', { screenTitle: 'Help' }],
  ['/app/edit-account/confirm-password/email', 'screenViewed', { type: 'email' }],
  ['/app/workout-summary/history/workout/alex', undefined],
])('trackScreenView reports %s as %o with %o', (url, event, properties = {}) => {
  trackScreenView(stackOf('/app', url), stackOf('/app'));
  expect(events.map((one) => one.event)).toEqual(event ? [event] : []);
  expect(events[0]?.properties ?? {}).toMatchObject(properties);
});
