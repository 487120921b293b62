/*
 * Runs the whole link flow against a mock server that replaces fetch, and checks which page ends
 * up on top of the navigation stack.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { textAt } from '#models/kernel/json.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { openSharedWorkoutLink } from './openSharedWorkoutLink.ts';

afterAll(() => storeActions().purge());

// The steps build on each other: the workout is shared first, opened unchanged, then edited on the
// server and opened again with the same record id.
test('openSharedWorkoutLink opens the member’s own workout unless it was changed after sharing', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  // This is the server's own record of the member, so assigning to it later changes what the
  // server knows, not the store of the app.
  const member = server.db.members.get('active-member')!;
  const userWorkoutId = member.customWorkouts[0]!.id!;
  const shared = await apiPost(endpoints.shareWorkout, {
    params: { userId: 'active-member', userWorkoutId },
  });
  // Goes home before each link, so a page left by the previous call can't satisfy the next check.
  // The query is cut off because only the path is compared.
  const opened = async (sharingRecordId: string) => {
    goToAppHome();
    await openSharedWorkoutLink(sharingRecordId, {});
    return currentStack().pages.at(-1)!.address.replace(/\?.*/, '');
  };
  const id = textAt(shared.body, 'id')!;
  expect(await opened(id)).toBe(`/app/workout-details/${userWorkoutId}`);
  // Dropping the first set makes the number of sets differ from the shared copy, which is enough
  // to count as a change.
  member.customWorkouts = member.customWorkouts.map((one) => ({
    ...one,
    sets: one.sets?.slice(1),
  }));
  expect(await opened(id)).toBe(`/app/custom-workout-sharing-records/${id}`);
  expect(await opened('adas-favorite')).toBe('/app/custom-workout-sharing-records/adas-favorite');
});
