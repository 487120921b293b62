import { list } from '#models/kernel/collections.ts';
import { HealthConnectPermission } from '#models/devices/health.ts';
import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/health_store');

/** What the phone's health store lets the app read and write. A browser has no such store. */
export async function grantedHealthPermissions(): Promise<readonly HealthConnectPermission[]> {
  if ((await channel.call('isAvailable')) !== true) return [];
  const granted = await channel.call('fetchGrantedPermissions');
  return Array.isArray(granted) ? list(HealthConnectPermission).read(granted) : [];
}

/** Takes a workout out of the store again, if it is there. */
export const deleteHealthWorkout = async (workoutActivityId: string): Promise<void> => {
  await channel.call('deleteWorkout', { workoutActivityId });
};
