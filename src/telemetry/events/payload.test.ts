/*
 * Covers the way from a tracked event to its payload, the reading of records in an older format,
 * and the session ids that are put into payloads.
 */
import { expect, test, vi } from 'vitest';
import { now } from '#models/kernel/dateTime.ts';
import { EventPayload } from '#models/telemetry/events.ts';
import type { TrackedEvent } from '../analytics.ts';
import { eventPayload } from './payload.ts';
import { startAnalyticsSession } from './session.ts';

const payloadOf = (event: TrackedEvent['event'], properties: TrackedEvent['properties'] = {}) =>
  eventPayload({ event, properties, at: now() }, { userId: undefined, sessionId: 's' });

// In the first row, the event's own platform is replaced by 'mobile' and the property without a
// value is left out. A value that is empty or not a number becomes undefined, not 0.
test.each<[TrackedEvent['event'], TrackedEvent['properties'], object]>([
  [
    'signUpFailed',
    { value: '2.5', workoutId: 'w', platform: 'mine', nothing: undefined },
    {
      name: 'Sign Out Failed',
      value: 2.5,
      workoutId: 'w',
      properties: new Map([
        ['value', '2.5'],
        ['workoutId', 'w'],
        ['platform', 'mobile'],
      ]),
    },
  ],
  [
    'movementAdded',
    { value: 'abc', setId: 's', activityId: 'a' },
    { name: 'Movement Added', value: undefined, setId: 's', activityId: 'a' },
  ],
  ['appConnected', { value: '' }, { name: 'App Connected', value: undefined, userId: undefined }],
])('eventPayload converts %s with %o', (event, properties, expected) => {
  const payload = payloadOf(event, properties);
  expect(payload).toMatchObject({ type: 'userEvent', ...expected });
  expect(payload.id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-/);
});

test('EventPayload reads events that an older version has stored', () => {
  const event = EventPayload.write(payloadOf('appConnected'));
  const { anonymousId, sessionId, timestamp, ...rest } = event;
  // The older names aid, ect and val are still understood, sessionId wins over sid, and the text
  // 'true' is read as 1.
  const old = { ...rest, aid: anonymousId, sessionId, sid: 'older', ect: timestamp, val: 'true' };
  expect(EventPayload.write(EventPayload.read(old))).toEqual({ ...event, value: 1 });
});

test('startAnalyticsSession starts a new session when the member returns after five minutes', () => {
  vi.useFakeTimers();
  const session = startAnalyticsSession();
  const first = session.idForEvent();
  const returnAfter = (seconds: number) => {
    vi.setSystemTime(Date.now() + seconds * 1_000);
    document.dispatchEvent(new Event('visibilitychange'));
    return session.idForEvent();
  };
  // Each call of idForEvent restarts the pause, so the 300 seconds below count from here and not
  // from the first event. Exactly 300 is enough for a new session.
  expect(returnAfter(299)).toBe(first);
  expect(returnAfter(300)).not.toBe(first);
});
