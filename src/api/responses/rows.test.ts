/*
 * Checks the general behaviour of the response table on a few representative endpoints: what a
 * valid body changes, what counts as invalid, and what happens if no reducer is registered. The
 * shared state `known` already has a value for the tested fields, so an unwanted overwrite or
 * removal would show.
 */
import { expect, test } from 'vitest';
import { Order } from '#models/account/membership.ts';
import { Capability } from '#models/account/settings.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { AppState } from '#models/AppState.ts';
import { Goal } from '#models/catalogue/goals.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { DeserializationFailure } from '#models/kernel/failures.ts';
import type { Json } from '#models/kernel/json.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

const order = Order.make({ id: 'o', orderId: '1', status: 'sent', postalCode: '10001' });
const goal = (name: string) => Goal.make({ id: 'g', name, description: '' });
const squat = (name: string) =>
  Movement.make({ id: 'squat', name, onMachine: true, countReps: true });
const capability = Capability.make({ deviceType: 'wall' });

const known = newAppState({
  orders: [order],
  goals: new Map([['old', goal('Old')]]),
  movements: new Map([['squat', squat('Squat')]]),
  capability,
});

// The last column has the expected changes, which are laid over `known`, so `{}` means that the
// state stays equal. The goal stored as 'old' has to disappear, because the map is replaced, not
// merged. The movement keeps the name 'Squat' although the response says 'New'.
test.each<[string, Endpoint, Json, Partial<AppState>]>([
  ['leaves out nulls', endpoints.orders, [null, Order.write(order)], { orders: [order] }],
  [
    'replaces a map by id, the last of two winning',
    endpoints.goals,
    [Goal.write(goal('Lose')), Goal.write(goal('Win'))],
    { goals: new Map([['g', goal('Win')]]) },
  ],
  ['changes nothing without a body', endpoints.capability, null, {}],
  ['doesn’t change an existing entry', endpoints.movement, Movement.write(squat('New')), {}],
  ['without a reducer changes nothing', endpoints.timeline, { sections: [] }, {}],
])('a response %s', (_what, endpoint, body, changes) => {
  expect(applyResponse(known, endpoint, body)).toEqual({ ...known, ...changes });
});

// A null item is an error for goals, although orders skip it. One invalid order rejects the whole
// list, including the valid one before it.
test.each<[string, Endpoint, Json]>([
  ['null in a list that must not contain it', endpoints.goals, [null]],
  ['a missing body', endpoints.todayTile, null],
  ['HTML instead of a list', endpoints.challengeEnrollments, '<html>'],
  ['a single invalid item', endpoints.orders, [Order.write(order), { id: 'o' }]],
])('an invalid response throws: %s', (_what, endpoint, body) => {
  expect(() => applyResponse(known, endpoint, body)).toThrow(DeserializationFailure);
});

// The endpoint alone isn't enough to find a reducer: the method has to match as well.
test('a method without a reducer changes nothing', () => {
  expect(applyResponse(known, endpoints.favorites, [], { method: 'delete' })).toEqual(known);
});
