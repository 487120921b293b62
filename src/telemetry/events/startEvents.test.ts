/*
 * Tracks events through logAnalyticsEvent and checks which log, member and session they are
 * uploaded with. The mocked upload records the target log and the environment of each batch, by
 * which received filters the calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import { analyticsEventNames } from '#models/telemetry/eventNames.ts';
import { logAnalyticsEvent } from '../analytics.ts';
import type { EventLog, EventSurroundings } from './startEvents.ts';
import { startEvents } from './startEvents.ts';

const upload = vi.fn<EventSurroundings['upload']>();
let member: string | undefined;

beforeEach(() => {
  vi.useFakeTimers();
  upload.mockReset().mockResolvedValue(200);
  startEvents({
    environment: () => 'qa',
    memberId: () => member,
    upload,
    platform: { logEvent: () => {}, logScreenView: () => {} },
  });
});

/** Returns the events that a log has received. */
async function received(log: EventLog): Promise<readonly Readonly<Record<string, string>>[]> {
  // Long enough for a packing after 120 seconds and the upload that follows it.
  await vi.advanceTimersByTimeAsync(130_000);
  return upload.mock.calls
    .filter(([, to, environment]) => to === log && environment === 'qa')
    .flatMap(([{ body }]) => body.split('\n').map((line) => JSON.parse(line) as never));
}

test('startEvents starts a new session after log-out', async () => {
  // The loop assigns the outer variable that memberId reads, so the member changes before each
  // event. The ids differ in the result because the origin is taken when an event is tracked, not
  // when it is sent.
  for (member of [undefined, 'alex', 'alex', undefined, 'nora']) logAnalyticsEvent('screenViewed');
  const events = await received('interaction-logs');
  expect(events.map(({ userId }) => userId)).toEqual([
    undefined,
    'alex',
    'alex',
    undefined,
    'nora',
  ]);
  const sessions = events.map(({ sessionId }) => sessionId);
  // Each id becomes the position of its first use. Logging in keeps the session, and only the
  // change from 'alex' to undefined starts another.
  expect(sessions.map((id) => sessions.indexOf(id))).toEqual([0, 0, 0, 3, 3]);
});

test('startEvents sends these events to the system log, and all others to the interaction log', async () => {
  const all = Object.keys(analyticsEventNames) as AnalyticsEventName[];
  for (const name of all) logAnalyticsEvent(name);
  const sent = (await received('system-logs')).map(({ name }) => name);
  expect(sent).toEqual([
    'Application Crashed',
    'Application Opened',
    'Redux State Purged Automatically',
    'Timezone for daily reminder notification set',
    'Redux State Loaded from Disk',
  ]);
  expect(await received('interaction-logs')).toHaveLength(all.length - sent.length);
});
