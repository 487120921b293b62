import { formatJson } from '#models/kernel/json.ts';
import { EventPayload } from '#models/telemetry/events.ts';
import { namedLogger } from '../logger.ts';
import type { UploadBatch } from './batches.ts';
import { emptyRegularly } from './batches.ts';
import type { EventQueue } from './eventQueue.ts';
import { memoryQueue } from './eventQueue.ts';
import { startAnalyticsSession } from './session.ts';

const log = namedLogger('EventService');

/** Sends the events of one log to the server. They are saved on the phone until then. */
export function startEventService(queue: EventQueue, upload: UploadBatch) {
  const lasting = emptyRegularly(queue, upload);
  /** Used while events can't be saved on the phone. */
  let passing: typeof lasting | undefined;

  return {
    session: startAnalyticsSession(),
    async store(payloads: readonly EventPayload[]): Promise<void> {
      const events = new Map(
        payloads.map((payload) => [payload.id, formatJson(EventPayload.write(payload))]),
      );
      try {
        await lasting.add(events);
      } catch (error) {
        log.warn('Failed to store events', error);
        passing ??= emptyRegularly(memoryQueue(), upload);
        await passing.add(events);
      }
    },
    /** Sends all events, and removes personal data from those that remain on the phone. */
    endSession: (): Promise<void> =>
      lasting.endSession().catch((error: unknown) => log.warn('Failed to end the session', error)),
  };
}

export type EventService = ReturnType<typeof startEventService>;
