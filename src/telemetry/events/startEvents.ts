import { whenIdle } from '#host/idle.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { Environment } from '#models/account/app.ts';
import { analyticsEventNames, systemEvents } from '#models/telemetry/eventNames.ts';
import type { TrackedEvent } from '../analytics.ts';
import { trackedEvents, viewedScreens } from '../analytics.ts';
import { reportCaughtError } from '../errorReports.ts';
import { namedLogger } from '../logger.ts';
import type { AnalyticsPlatform } from '../outside/services.ts';
import { textForLog } from '../personalData.ts';
import type { EventBatch } from './batches.ts';
import { databaseQueues } from './databaseQueue.ts';
import type { EventService } from './eventService.ts';
import { startEventService } from './eventService.ts';
import type { EventOrigin } from './payload.ts';
import { eventPayload } from './payload.ts';

const log = namedLogger('EventService');

const eventLogs = ['system-logs', 'interaction-logs'] as const;
export type EventLog = (typeof eventLogs)[number];

/** The dependencies of `startEvents`. */
export interface EventSurroundings {
  readonly environment: () => Environment;
  readonly memberId: () => string | undefined;
  /** Returns the status code of the response, or 0 without a response. */
  readonly upload: (batch: EventBatch, to: EventLog, of: Environment) => Promise<number>;
  readonly platform: AnalyticsPlatform;
}

interface TakenEvent {
  readonly tracked: TrackedEvent;
  readonly origin: EventOrigin;
  readonly service: EventService;
}

/**
 * True if the analytics platform gets the event. It counts page views by itself, including these
 * two tabs.
 */
const isForPlatform = (name: string): boolean =>
  !/opened|viewed|^activity_tab_selected$|^browse_tab_selected$/.test(name);

const queueName = (to: EventLog, of: Environment): string => `${to}-${of}`;

/** Sends all events, including the buffered ones. The returned function ends the session. */
export function startEvents({
  environment,
  memberId,
  upload,
  platform,
}: EventSurroundings): () => Promise<void> {
  const queueOf = databaseQueues(
    Environment.values.flatMap((of) => eventLogs.map((to) => queueName(to, of))),
  );
  const services = new Map<string, EventService>();

  function serviceFor(to: EventLog): EventService {
    const of = environment();
    const name = queueName(to, of);
    const service =
      services.get(name) ?? startEventService(queueOf(name), (batch) => upload(batch, to, of));
    services.set(name, service);
    return service;
  }
  eventLogs.forEach(serviceFor); // sends events that remain from the last start

  function logOnPlatform({ event, properties }: TrackedEvent): void {
    const name = analyticsEventNames[event];
    log.debug(`${name} - ${textForLog(properties)}`);
    const platformName = name.replaceAll(' ', '_').toLowerCase();
    if (isForPlatform(platformName)) platform.logEvent(platformName);
  }

  let taken: TakenEvent[] = [];

  /** Stores all events since the last call in one step. */
  async function deliver(): Promise<void> {
    const events = taken;
    taken = [];
    const storing = Array.from(new Set(events.map((one) => one.service)), (service) =>
      service.store(
        events
          .filter((one) => one.service === service)
          .map(({ tracked, origin }) => eventPayload(tracked, origin)),
      ),
    );
    // Call the platform last, so that no event is lost if it throws.
    for (const { tracked } of events) logOnPlatform(tracked);
    await Promise.all(storing);
  }

  let lastMemberId: string | undefined;

  /** Does only the work that can't wait. `deliver` does the rest when the browser is idle. */
  function take(tracked: TrackedEvent): void {
    const userId = memberId();
    // Detect the log-out here: the login page tracks its event before the log-out handlers run.
    const hasLoggedOut = lastMemberId !== undefined && userId !== lastMemberId;
    if (hasLoggedOut) for (const { session } of services.values()) session.renew();
    lastMemberId = userId;
    const isForSystem = systemEvents.includes(tracked.event);
    const service = serviceFor(isForSystem ? 'system-logs' : 'interaction-logs');
    const origin = { userId, sessionId: service.session.idForEvent() };
    if (taken.length === 0) whenIdle(deliver);
    taken.push({ tracked, origin, service });
  }

  trackedEvents.open(take);
  viewedScreens.open((screenName) => platform.logScreenView(screenName));
  subscribeToAppLifecycle((state) => {
    if (state === 'paused') void deliver();
  });
  return async () => {
    await deliver().catch(reportCaughtError);
    await Promise.all(Array.from(services.values(), (service) => service.endSession()));
  };
}
