/*
 * Keeps height and weight equal in the member's profile and the phone's health app. For each
 * metric, a run reads the phone's measurement and picks the source with the newer value. A newer
 * profile value is written to the phone at once, while newer phone values are collected and sent
 * to the server in one request. The last written values and the set of decided readings prevent
 * the same value from being sent over and over. Calls that arrive during a run are merged into one
 * further pass.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPatch } from '#api/request/apiRequest.ts';
import { isDecided } from '#api/request/response.ts';
import type { HealthMeasurement } from '#host/healthStore.ts';
import { fetchMeasurement, isHealthStoreAvailable, saveMeasurement } from '#host/healthStore.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { formatDateTime, now } from '#models/kernel/dateTime.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';

/**
 * Ties each metric to its name on the phone, its profile field, and the store entry and action
 * that remember the last written value. The const assertion keeps the exact names, so the lookups
 * by key are type-checked.
 */
const metrics = [
  {
    kind: 'Height',
    name: 'height',
    field: 'heightInches',
    synced: 'lastSyncedWexalHeight',
    keepSynced: 'updateLastSyncedHeight',
  },
  {
    kind: 'Weight',
    name: 'weight',
    field: 'weightPounds',
    synced: 'lastSyncedWexalWeight',
    keepSynced: 'updateLastSyncedWeight',
  },
] as const;
type Metric = (typeof metrics)[number];

const log = namedLogger('HealthKit');

/** Logs details about the sync if a feature flag is on. */
function trace(message: string): void {
  if (isFeatureFlagOn('mobile_log_weight_syncs')) log.debug(message);
}

/**
 * Returns the source with the newer value. Undefined if the values are equal or the measurement
 * failed.
 */
export function newerSource(
  measured: HealthMeasurement | undefined,
  known: number | undefined,
  updatedAt: number | undefined,
): 'wexal' | 'healthKit' | undefined {
  // Two missing values are equal as well, so nothing happens when neither side has one.
  if (measured?.error !== undefined || measured?.value === known) return undefined;
  // A profile without a value has no meaningful age, so its time counts as 0 and a dated
  // measurement wins.
  const knownSince = known === undefined ? 0 : (updatedAt ?? 0);
  // The measurement must be strictly newer. With 150 in the profile updated at 1000, a measured
  // 152 dated 2000 wins, but dated 1000 it loses to the profile. A missing date counts as 0 and
  // loses too.
  const isNewer = (measured?.date ?? 0) > knownSince;
  return isNewer && measured?.value !== undefined ? 'healthKit' : 'wexal';
}

/** Measurements that the server has accepted or rejected. They aren't sent again. */
const decided = new Set<string>();

async function writeToHealthStore(metric: Metric, value: number, member: UserInfo): Promise<void> {
  const { kind, name, synced, keepSynced } = metric;
  // This value was already written. Without the check, a health app that doesn't return it would
  // receive it again in each run.
  if (selectFromStore((state) => state[synced]) === value)
    return trace(`Skip recording ${name} to HK, Wexal ${name} hasn't changed: ${value}`);
  try {
    // Dates the measurement with the profile's update time. When it is read back it isn't newer
    // than the profile, so it can't be mistaken for a fresh measurement.
    await saveMeasurement(kind, value, member.updatedAt ?? now());
    sendRemoteLog(`[HealthKit] ${name}Sync - success`);
    trace(`HK ${name} record completed: ${value}`);
    // Remembered after a successful save, so a failed one is tried again in the next run.
    storeActions()[keepSynced](value);
  } catch (error) {
    sendRemoteLog(`[HealthKit] ${name}Sync - false`, {}, 'error');
    trace(`HK ${name} record failed. ${String(error)}`);
  }
}

/**
 * Compares a value of the profile with the phone's health app. Returns the update for the profile
 * if the health app has the newer value. Otherwise, writes the profile's value to the health app.
 */
async function reconcile(metric: Metric, member: UserInfo) {
  const { kind, name, field } = metric;
  const exact = member[field];
  // The profile's value is compared and written as a whole number: 150.4 counts as 150.
  const known = exact === undefined ? undefined : Math.round(exact);
  let measured: HealthMeasurement | undefined;
  try {
    measured = await fetchMeasurement(kind);
  } catch (error) {
    // A failed read becomes a measurement with an error, which newerSource ignores. If it were
    // thrown, the other metric's update would be lost with it.
    measured = { error: String(error) };
  }
  const source = newerSource(measured, known, member.updatedAt);
  trace(`HK ${name}: ${measured?.value}`);
  trace(`HK update time: ${measured?.date && formatDateTime(measured.date)}`);
  trace(`Wexal ${name}: ${known}`);
  trace(`Wexal update time: ${member.updatedAt && formatDateTime(member.updatedAt)}`);
  if (measured?.error !== undefined) trace(`Skip ${name} sync due to an error: ${measured.error}`);
  else if (source) {
    trace(`HK ${name} != Wexal ${name}, perform ${name} sync`);
    trace(`HK ${name} is more recent: ${source === 'healthKit'}`);
  } else trace(`Skip ${name} sync because HK ${name} == Wexal ${name}: ${known}`);
  if (source === 'wexal' && known === undefined) trace(`Skip ${name} sync, Wexal ${name} is null`);
  if (source === 'wexal' && known !== undefined) await writeToHealthStore(metric, known, member);
  // Identifies a measurement by name, value and date, so the same weight measured again later
  // counts as new.
  const reading = `${name} ${measured?.value} ${measured?.date}`;
  return source === 'healthKit' && !decided.has(reading)
    ? [{ field, reading, value: measured!.value! }]
    : [];
}

async function reconcileOnce(session: AbortSignal): Promise<void> {
  const member = selectFromStore(selectSignedInMember);
  if (!member || !(await isHealthStoreAvailable())) return;
  trace('Start HK sync due to Endpoint.userInfo call');
  // Both metrics are handled at the same time. Each returns a list with one update or none, and
  // flattening leaves just the fields to send.
  const updates = (await Promise.all(metrics.map((one) => reconcile(one, member)))).flat();
  const body = Object.fromEntries(updates.map(({ field, value }) => [field, value]));
  trace(`Updated fields: ${JSON.stringify(body)}`);
  // The session may have ended during the reads above, and its values mustn't be sent afterwards.
  if (updates.length === 0 || session.aborted) return;
  const response = await apiPatch(endpoints.user, { params: { userId: member.id }, body });
  // Other outcomes leave the readings unmarked, so a later run sends them again.
  if (isDecided(response) && !session.aborted)
    for (const { reading } of updates) decided.add(reading);
}

let isRunning = false;
let isRequested = false;

/** Syncs height and weight between the profile and the phone's health app. The newer value wins. */
export async function reconcileBodyMetrics(): Promise<void> {
  isRequested = true;
  if (isRunning) return;
  isRunning = true;
  try {
    while (isRequested) {
      // Cleared before the work starts. A call during the pass sets it again and causes one more
      // pass, however many calls arrive; clearing it afterwards would lose them.
      isRequested = false;
      // Each pass asks for the current session, since a new one may have begun during the previous
      // pass.
      await reconcileOnce(currentSession());
    }
  } finally {
    isRunning = false;
  }
}

// The readings belong to one member's session. For the next member the same reading must be
// sendable again.
onSessionEnd(() => decided.clear());
