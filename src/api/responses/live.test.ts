/*
 * Checks how responses about sign-ups change the state for live classes. The tests pass responses
 * through `applyResponse`, feeding the returned state into the next call where the order matters,
 * and compare the sign-ups and the count of the class.
 */
import { expect, test } from 'vitest';
import { WorkoutSignUp } from '#models/schedule/live.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

const params = { userId: 'me' };
const signUp = (id: string, workoutId?: string) =>
  WorkoutSignUp.make({ id, userId: 'me', studioLiveSessionId: 'class', workoutId });
const join = {
  method: 'post',
  params,
  body: { studioLiveSessionId: 'class' },
} as const;

test('the count of a live class follows the member’s sign-up, and never drops below 0', () => {
  const body = WorkoutSignUp.write(signUp('mine'));
  const joined = applyResponse(newAppState(), endpoints.workoutSignups, body, join);
  expect(joined.workoutSignUps).toEqual([signUp('mine')]);
  expect(joined.liveSignUpCommunityStats?.get('class')?.globalCount).toBe(1);

  const cancel = { method: 'delete', params: { ...params, workoutSignupId: 'mine' } } as const;
  const left = applyResponse(joined, endpoints.workoutSignup, {}, cancel);
  // Puts the sign-up back while the count is already 0. The second cancellation then finds its
  // class again, and would take the count to -1 without the lower limit.
  const again = applyResponse(
    { ...left, workoutSignUps: joined.workoutSignUps },
    endpoints.workoutSignup,
    {},
    cancel,
  );
  expect(again.workoutSignUps).toEqual([]);
  expect(again.liveSignUpCommunityStats?.get('class')?.globalCount).toBe(0);
});

test('scheduling a workout doesn’t add a sign-up for a live class', () => {
  const known = newAppState();
  const body = WorkoutSignUp.write(signUp('mine'));
  // With this flag, the same endpoint and body schedule a workout, so neither the sign-ups nor the
  // count may change.
  const query = { forWorkoutScheduling: true };
  expect(applyResponse(known, endpoints.workoutSignups, body, { ...join, query })).toEqual(known);
});

test('an empty response about one class removes its sign-up only', () => {
  const other = { ...signUp('other'), studioLiveSessionId: 'yoga' };
  const known = newAppState({ workoutSignUps: [signUp('mine'), other] });
  const query = { studioLiveSessionId: 'class' };
  const state = applyResponse(known, endpoints.workoutSignups, [], { params, query });
  expect(state.workoutSignUps).toEqual([other]);
});

test('the sign-ups of one day don’t replace those of other days', () => {
  const known = newAppState({ workoutSignUps: [signUp('monday'), signUp('friday')] });
  // Has the id of a known sign-up but another workout, which shows that the received version
  // replaces the known one.
  const renewed = signUp('monday', 'yoga');
  const load = (query: Readonly<Record<string, string>>) =>
    applyResponse(known, endpoints.workoutSignups, [WorkoutSignUp.write(renewed)], {
      params,
      query,
    }).workoutSignUps;
  // With a date, the sign-up for Friday stays and the received one follows it. Without a query,
  // the response is the whole list.
  expect(load({ date: '2024-05-06' })).toEqual([signUp('friday'), renewed]);
  expect(load({})).toEqual([renewed]);
});
