/*
 * Sends one analytics event that names the changed field and describes the member, with the goal's
 * name looked up in the store.
 */
import type { UserInfo } from '#models/account/userInfo.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Logs a change of the member's profile. */
export function reportAccountUpdate(
  member: UserInfo,
  fieldUpdated: string,
  alsoNew: Readonly<Record<string, string>> = {},
): void {
  // Undefined if the goals aren't loaded or none matches, and then `userGoal` is undefined too.
  const goal = selectFromStore(({ goals }) => goals?.get(member.goalId ?? ''));
  // The order matters: `alsoNew` replaces the names above it, but the fields below it win.
  logAnalyticsEvent('accountUpdated', {
    fieldUpdated,
    firstName: member.firstName,
    lastName: member.lastName,
    userName: member.username,
    ...alsoNew,
    gender: member.gender,
    userLevel: member.level,
    userGoal: goal?.name.toLowerCase(),
    daysPerWeek: member.workoutsPerWeek?.toString(),
  });
}
