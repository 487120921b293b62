import { endpoints } from '#api/endpoints.ts';
import { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, parseJson, textAt } from '#models/kernel/json.ts';
import { EventPayload } from '#models/telemetry/events.ts';
import type { MockDatabase } from '../data/database.ts';
import type { MockHandler, MockRequest } from './handler.ts';
import { handler, noContent, notFound } from './handler.ts';

/** Parses events. Several events are sent as lines of JSON; a single one is already parsed. */
const eventsIn = (body: Json): readonly EventPayload[] =>
  (typeof body === 'string' ? body.split('\n').map(parseJson) : [body]).map((event) =>
    EventPayload.read(event),
  );

/**
 * Feature flags that are off by default: they remove features, help with debugging, or enable
 * unfinished features.
 */
const offAtFirst: readonly FeatureFlagType[] = [
  'mobile_ar_debug',
  'mobile_chatbot',
  'mobile_debug_share_lumero_set',
  'mobile_disable_for_you_tab',
  'mobile_kestrune_pre_order',
  'mobile_leaderboard_filters',
  'mobile_log_weight_syncs',
  'mobile_mobility_assessment_poc',
  'mobile_p2p_disable_stun',
  'mobile_playback_debug_overlay',
  'mobile_player_log',
  'mobile_pose_detection_debug_overlay',
  'mobile_tabular_numerals',
  'mobile_test_flag',
  'mobile_wexal_vision_skip_upload_data',
  'server_maintenance_active',
  'server_maintenance_upcoming',
  'other',
];

const switched = new WeakMap<MockDatabase, Map<string, boolean | string>>();

function flagsOf(db: MockDatabase): Record<string, boolean | string> {
  const flags: [string, boolean][] = FeatureFlagType.values.map((flag) => [
    FeatureFlagType.write(flag),
    !offAtFirst.includes(flag),
  ]);
  return {
    mobile_soft_version_requirement: '',
    ...Object.fromEntries(flags),
    ...Object.fromEntries(switched.get(db) ?? []),
  };
}

const flagValue = (word = ''): boolean | string =>
  ['on', 'off'].includes(word) ? word === 'on' : word;

/**
 * Sets a feature flag:
 * `curl -X POST localhost:5173/cloud/outside/flags/server_maintenance_active/on`. The value can be
 * a text, such as `.../mobile_soft_version_requirement/1.2.0`.
 */
function switchFlag({ db, params }: MockRequest) {
  const { flag = '', value } = params;
  if (!(flag in flagsOf(db))) return notFound;
  switched.set(db, new Map(switched.get(db)).set(flag, flagValue(value)));
  return noContent;
}

/** The push service's data of a device. */
interface PushDevice {
  readonly member?: string;
  readonly tags: Readonly<Record<string, Json | undefined>>;
}
const pushDevices = new WeakMap<MockDatabase, Map<string, PushDevice>>();

/** Updates the device with the data in the request, and returns all its data. */
function changePushDevice({ db, params, body }: MockRequest) {
  const devices = pushDevices.get(db) ?? new Map<string, PushDevice>();
  pushDevices.set(db, devices);
  const before = devices.get(params['id']!);
  const tags = isJsonObject(body) && isJsonObject(body['tags']) ? body['tags'] : {};
  const device = {
    member: textAt(body, 'member') ?? before?.member ?? '',
    tags: { ...before?.tags, ...tags },
  };
  devices.set(params['id']!, device);
  return { body: device };
}

/** Creates a handler for a service outside our own API, such as analytics. */
const outside = (path: string, reply: MockHandler['respond']): MockHandler => ({
  path: `/outside/${path}`,
  method: 'post',
  open: true,
  respond: reply,
});

const received = new WeakMap<MockDatabase, readonly EventPayload[]>();

/** Returns all received events, including duplicates. */
export const receivedEvents = (db: MockDatabase): readonly EventPayload[] => received.get(db) ?? [];

function receiveEvents({ db, body }: MockRequest) {
  received.set(db, [...receivedEvents(db), ...eventsIn(body)]);
  return {};
}

export const telemetryHandlers = [
  handler(endpoints.interactionLogs, 'post', receiveEvents),
  handler(endpoints.systemLogs, 'post', receiveEvents),
  handler(endpoints.developerFeedback, 'post', () => ({ body: { ok: true } })),
  outside('analytics', () => noContent),
  outside('errors', () => noContent),
  outside('logs', () => noContent),
  outside('traces', () => noContent),
  outside('flags', ({ db }) => ({ body: flagsOf(db) })),
  outside('flags/{flag}/{value}', switchFlag),
  outside('push/{id}', changePushDevice),
];
