import { expect, test, vi } from 'vitest';
import { logAnalyticsEvent } from '../analytics.ts';
import type { EventSurroundings } from './startEvents.ts';
import { startEvents } from './startEvents.ts';

test('whoever comes after a log-out has a session of their own', async () => {
  vi.useFakeTimers();
  const upload = vi.fn<EventSurroundings['upload']>().mockResolvedValue(200);
  let member: string | undefined;
  startEvents({
    environment: () => 'qa',
    memberId: () => member,
    upload,
    platform: { logEvent: () => {}, logScreenView: () => {} },
  });
  for (member of [undefined, 'alex', 'alex', undefined, 'nora']) logAnalyticsEvent('screenViewed');
  await vi.advanceTimersByTimeAsync(130_000);

  const [batch, log, environment] = upload.mock.calls[0]!;
  expect([log, environment]).toEqual(['interaction-logs', 'qa']);
  const events = batch.body
    .split('\n')
    .map((line) => JSON.parse(line) as Readonly<Record<string, string>>);
  expect(events.map(({ userId }) => userId)).toEqual([
    undefined,
    'alex',
    'alex',
    undefined,
    'nora',
  ]);
  const sessions = events.map(({ sessionId }) => sessionId);
  expect(sessions.map((id) => sessions.indexOf(id))).toEqual([0, 0, 0, 3, 3]);
});
