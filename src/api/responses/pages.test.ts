import { expect, test } from 'vitest';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { AppState } from '#models/AppState.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { ProgramSubscription } from '#models/catalogue/program.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { Activity } from '#models/social/feed.ts';
import { User } from '#models/social/member.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { decodeWorkoutHistory } from './history.ts';
import type { Exchange } from './testing.ts';
import { receive } from './testing.ts';

interface PagedList {
  readonly endpoint: Endpoint;
  readonly entry: (id: string) => Json;
  readonly ids: (state: AppState) => readonly (string | undefined)[] | undefined;
  /** What tells a first page from a later one. */
  readonly first: Exchange;
  readonly later: Exchange;
}

/** "a" is the newest, and "A" as old. */
const timeOf = (id: string) =>
  parseDateTime(`2024-05-0${9 - 'abcdefgh'.indexOf(id.toLowerCase())}`)!;

const user = (id: string) => User.write(User.make({ userId: id, username: id, following: false }));
const activity = (id: string) => Activity.write(Activity.make({ activityId: id }));
const tile = (id: string) => Tile.write(Tile.make({ type: 'workout', workoutId: id }));
const video = (id: string) =>
  InfoVidTile.write(InfoVidTile.make({ infoVidId: id, resourceId: id, title: id, duration: 9 }));
const subscription = (id: string) =>
  ProgramSubscription.write(ProgramSubscription.make({ id, programId: id, status: 'ended' }));
const workout = (id: string) => Workout.write(Workout.make({ id, publishedAt: timeOf(id) }));
const history = (id: string) =>
  WorkoutHistory.write(
    WorkoutHistory.make({
      id,
      workoutId: id,
      isInProgram: false,
      isGuidedWorkout: false,
      utcTimestamp: timeOf(id),
      targetArea: 'full',
      totalDuration: 60,
    }),
  );

const params = { userId: 'me' };
const start = { answered: { 'pg-offset': '0', 'pg-total': '3' } };
const further = { answered: { 'pg-offset': '2', 'pg-total': '3' } };

const lists: Readonly<Record<string, PagedList>> = {
  'a cursor forwards or backwards': {
    endpoint: endpoints.followsUser,
    entry: user,
    ids: ({ followers }) => followers?.get('me')?.map((one) => one.userId),
    first: { params },
    later: { params, headers: { 'pg-before': 'cursor' } },
  },
  'a cursor forwards only': {
    endpoint: endpoints.activityFeed,
    entry: activity,
    ids: ({ activityFeed }) => activityFeed?.map((one) => one.activityId),
    first: { params, headers: { 'pg-before': 'cursor' } },
    later: { params, headers: { 'pg-after': 'cursor' } },
  },
  'the offset asked for': {
    endpoint: endpoints.infoVidTiles,
    entry: video,
    ids: ({ trainingTypeProTips }) => trainingTypeProTips?.get('yoga')?.map((one) => one.infoVidId),
    first: { query: { forProTips: true, ids: ['yoga'] }, headers: { 'pg-offset': '0' } },
    later: { query: { forProTips: true, ids: ['yoga'] }, headers: { 'pg-offset': '2' } },
  },
  'the offset asked for, if the answer tells a total': {
    endpoint: endpoints.programSummaries,
    entry: subscription,
    ids: ({ programSummaries }) => programSummaries.get('me')?.map((one) => one.id),
    first: { params },
    later: { params, answered: { 'pg-total': '3' } },
  },
  'the offset in the query, none being the start': {
    endpoint: endpoints.workoutFilter,
    entry: tile,
    ids: ({ workoutsWithCoach }) => workoutsWithCoach?.get('joe')?.map((one) => one.workoutId),
    first: { ...start, query: { isCoachProfile: true, CoachId: 'joe' } },
    later: { ...start, query: { isCoachProfile: true, CoachId: 'joe', offset: 2 } },
  },
  'the offset answered': {
    endpoint: endpoints.workoutFilter,
    entry: tile,
    ids: ({ workoutFilterResults }) => workoutFilterResults?.map((one) => one.workoutId),
    first: start,
    later: further,
  },
  'the offset answered, newest first': {
    endpoint: endpoints.workoutSummaries,
    entry: history,
    ids: ({ workoutHistories }) => workoutHistories?.map((one) => one.id),
    first: { ...start, params },
    later: { ...further, params },
  },
  'the offset answered, by when they were published': {
    endpoint: endpoints.userWorkouts,
    entry: workout,
    ids: ({ userWorkouts }) => userWorkouts?.map((one) => one.id),
    first: start,
    later: further,
  },
  'chunks of contacts, each with a cursor': {
    endpoint: endpoints.findFriends,
    entry: user,
    ids: ({ contactsFriends }) => contactsFriends?.map((one) => one.userId),
    first: { params, query: { email: ['a@b.c'], chunk: 0 } },
    later: { params, query: { email: ['a@b.c'], chunk: 2 } },
  },
};

test.each(Object.entries(lists))('pages are told by %s', (_rule, list) => {
  const { endpoint, entry, ids, first, later } = list;
  const begun = receive(newAppState(), endpoint, ['a', 'b'].map(entry), first);
  const grown = receive(begun, endpoint, ['b', 'c'].map(entry), later);
  expect(ids(grown)).toEqual(['a', 'b', 'c']);
  // What is older than the page that is read again is known all the same, where lists tell how old it is.
  const known = [endpoints.workoutSummaries, endpoints.userWorkouts].includes(endpoint as never);
  expect(ids(receive(grown, endpoint, [entry('b')], first))).toEqual(known ? ['b', 'c'] : ['b']);
});

test('an entry without a name of its own takes the place of no other', () => {
  const nameless = [Activity.write(Activity.make({ userId: 'gus' }))];
  const begun = receive(newAppState(), endpoints.activityFeed, nameless, { params });
  const later = { params, headers: { 'pg-after': 'cursor' } };
  expect(receive(begun, endpoints.activityFeed, nameless, later).activityFeed).toHaveLength(2);
});

const historiesOf = (ids: string) => Array.from(ids, history);

test.each([
  ['the start', 0, 'ace', 'acefgh'],
  ['a start that reaches nothing known', 0, 'ab', 'ab'],
  ['a start without entries', 0, '', ''],
  ['the middle', 2, 'eg', 'cdegh'],
  ['the end', 8, 'f', 'cdef'],
  ['what is as old as its neighbours', 2, 'DfG', 'cdDfgGh'],
])('in a dated list %s speaks for its own part', (_what, offset, page, merged) => {
  const known = newAppState({ workoutHistories: historiesOf('cdefgh').map(decodeWorkoutHistory) });
  const state = receive(known, endpoints.workoutSummaries, historiesOf(page), {
    params,
    answered: { 'pg-offset': String(offset), 'pg-total': '9' },
  });
  expect(state.workoutHistories?.map((one) => one.id).join('')).toBe(merged);
});
