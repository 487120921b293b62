import type { HealthConnectRecord } from '#models/devices/health.ts';
import { HealthConnectPermission } from '#models/devices/health.ts';

/** Key of the number of unsuccessful requests, which is saved on the phone. */
export const HEALTH_REFUSALS = 'healthConnectRequestCounterKey';

/** The permissions that the app needs for each type of record. */
const access = {
  height: ['read', 'write'],
  weight: ['read', 'write'],
  exerciseSession: ['write'],
  totalCaloriesBurned: ['write'],
  heartRate: ['write'],
} as const satisfies Record<HealthConnectRecord, unknown>;

export const healthPermissionGroups = Object.entries(access).map(([record, accessTypes]) => ({
  record: record as HealthConnectRecord,
  accessTypes,
  permissions: accessTypes.map((accessType) =>
    HealthConnectPermission.make({ accessType, record: record as HealthConnectRecord }),
  ),
}));

export const requiredHealthPermissions = healthPermissionGroups.flatMap((one) => one.permissions);

export const isAmong =
  (permissions: readonly HealthConnectPermission[]) =>
  (required: HealthConnectPermission): boolean =>
    permissions.some((one) => HealthConnectPermission.equals(one, required));

/** Formats a permission for logs: "Total calories burned - write". */
export function permissionText({ accessType, record }: HealthConnectPermission): string {
  const words = record.replace(/(?<=[a-z])(?=[A-Z])/g, ' ').toLowerCase();
  return `${words.charAt(0).toUpperCase()}${words.slice(1)} - ${accessType}`;
}
