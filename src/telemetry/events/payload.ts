/*
 * Turns a tracked event into the payload that is stored and uploaded, adding data about the
 * device, the app and the origin. The timestamp is the time of tracking, while the id is made
 * during the conversion.
 */
import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { timeZone } from '#host/timeZone.ts';
import { analyticsEventNames } from '#models/telemetry/eventNames.ts';
import { EventPayload } from '#models/telemetry/events.ts';
import type { TrackedEvent } from '../analytics.ts';
import { timeBasedUuid } from './timeUuid.ts';

/** The member and the session that an event belongs to. */
export interface EventOrigin {
  readonly userId: string | undefined;
  readonly sessionId: string;
}

function numberIn(text: string | undefined): number | undefined {
  // Number('') would be 0, so blank text is turned into NaN first: '2.5' gives 2.5, while '' and
  // 'abc' give undefined.
  const value = Number(text?.trim() || NaN);
  return Number.isFinite(value) ? value : undefined;
}

export function eventPayload(
  { event, properties, at }: TrackedEvent,
  { userId, sessionId }: EventOrigin,
): EventPayload {
  const { deviceId, model, osName, osVersion } = deviceIdentity();
  const known = Object.entries(properties).filter(
    (entry): entry is [string, string] => entry[1] !== undefined,
  );
  // The platform comes last in the map, so it replaces a property of the same name.
  return EventPayload.make({
    id: timeBasedUuid(),
    type: 'userEvent',
    source: 'mobile',
    name: analyticsEventNames[event],
    anonymousId: deviceId,
    userId,
    sessionId,
    deviceId,
    deviceModel: model,
    deviceVersion: '',
    appName: 'Wexal',
    appVersion: appBuildInfo.version,
    appBuild: String(appBuildInfo.buildNumber),
    osVersion,
    osName,
    osBuild: '',
    timezone: timeZone(),
    timestamp: at,
    properties: new Map([...known, ['platform', 'mobile']]),
    value: numberIn(properties['value']),
    workoutId: properties['workoutId'],
    setId: properties['setId'],
    activityId: properties['activityId'],
  });
}
