/*
 * Lists, adds and deletes the workouts that a member has imported from elsewhere. All handlers
 * work on the member's externalActivities, which are replaced by a new array on each change and
 * sorted by descending beginTime when activities are added.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { HealthKitExternalWorkout } from '#models/devices/health.ts';
import { list } from '#models/kernel/collections.ts';
import { errorResponse, handler, jsonListResponse, noContent, notFound } from './handler.ts';
import { page } from './paging.ts';

/** Workouts that were recorded by other apps and watches. */
export const outsideActivityHandlers = [
  handler(endpoints.externalActivities, 'get', (request) =>
    page(request, HealthKitExternalWorkout, request.owner.externalActivities),
  ),
  handler(endpoints.externalActivities, 'post', ({ member, body }) => {
    const userId = member.userInfo.id;
    // A single activity is treated as a list of one. The userId comes last, so it overrides one in
    // the body.
    const received = list(HealthKitExternalWorkout)
      .read(Array.isArray(body) ? body : [body])
      .map((activity) => ({ ...activity, id: activity.id ?? randomUUID(), userId }));
    // One activity without a beginTime rejects the whole batch before anything is stored. The
    // sorting below relies on this.
    if (received.some(({ beginTime }) => beginTime === undefined))
      return errorResponse('An activity needs a beginTime');
    // Without the check for undefined, activities that lack an externalId would all count as the
    // same one and replace each other.
    const isSentAgain = ({ externalId }: HealthKitExternalWorkout) =>
      externalId !== undefined && received.some((one) => one.externalId === externalId);
    const others = member.externalActivities.filter((one) => !isSentAgain(one));
    member.externalActivities = [...received, ...others].toSorted((one, other) =>
      one.beginTime! < other.beginTime! ? 1 : -1,
    );
    return jsonListResponse(HealthKitExternalWorkout, received);
  }),
  handler(endpoints.externalActivity, 'delete', ({ member, params }) => {
    const others = member.externalActivities.filter(({ id }) => id !== params['id']);
    // An equal length means that no activity had this id.
    if (others.length === member.externalActivities.length) return notFound;
    member.externalActivities = others;
    return noContent;
  }),
  handler(endpoints.externalActivitiesDeletionRequest, 'post', ({ member }) => {
    member.externalActivities = [];
    return noContent;
  }),
];
