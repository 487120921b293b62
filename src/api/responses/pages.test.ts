/*
 * Checks how pages are merged into stored lists, at two levels. A table of endpoints runs the same
 * three steps through `applyResponse`: load a first page, load a later one that overlaps it, and
 * reload the first. The last tests call `mergePage` directly with strings in which each letter is
 * an item, first for single cases and then for a list that changes at random while it is read.
 */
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
import { randomFrom } from '../../../mock-server/data/random.ts';
import { endpoints } from '../endpoints.ts';
import { mergePage } from './pages.ts';
import type { Exchange } from './testing.ts';
import { applyResponse } from './testing.ts';

interface PagedList {
  readonly endpoint: Endpoint;
  readonly entry: (id: string) => Json;
  /**
   * Finds the list in the state, and returns its ids in their stored order.
   */
  readonly ids: (state: AppState) => readonly (string | undefined)[] | undefined;
  /** Distinguishes the first page from later ones. */
  readonly first: Exchange;
  readonly later: Exchange;
  /** True if a reload of the first page keeps the later ones. */
  readonly keepsRest?: boolean;
}

/**
 * The models write these entries themselves, so the response bodies have the form that the same
 * models read.
 */
const user = (id: string) => User.write(User.make({ userId: id, username: id, following: false }));
const activity = (id: string) => Activity.write(Activity.make({ activityId: id }));
const tile = (id: string) => Tile.write(Tile.make({ type: 'workout', workoutId: id }));
const video = (id: string) =>
  InfoVidTile.write(InfoVidTile.make({ infoVidId: id, resourceId: id, title: id, duration: 9 }));
const subscription = (id: string) =>
  ProgramSubscription.write(ProgramSubscription.make({ id, programId: id, status: 'ended' }));
const workout = (id: string) => Workout.write(Workout.make({ id }));
const history = (id: string) =>
  WorkoutHistory.write(
    WorkoutHistory.make({
      id,
      workoutId: id,
      isInProgram: false,
      isGuidedWorkout: false,
      utcTimestamp: parseDateTime('2024-05-01')!,
      targetArea: 'full',
      totalDuration: 60,
    }),
  );

const params = { userId: 'me' };
/**
 * An offset is the number of items before the page. With a total of 3, the two items at offset 2
 * reach the end of the list.
 */
const start = { answered: { 'pg-offset': '0', 'pg-total': '3' } };
const further = { answered: { 'pg-offset': '2', 'pg-total': '3' } };
const byCursor = {
  params,
  headers: { 'pg-cursor-limit': '2' },
  answered: { 'pg-after': 'cursor' },
};
/**
 * Its response has no `pg-after`, which marks the last page of a list by cursor.
 */
const nextByCursor = { params, headers: { 'pg-cursor-limit': '2', 'pg-after': 'cursor' } };

/**
 * Each key completes the name of the test, and tells how a page shows its place in the list.
 */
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
    first: byCursor,
    later: nextByCursor,
  },
  'a cursor, for the latest activities of the feed': {
    endpoint: endpoints.activityFeed,
    entry: activity,
    // Unlike in the entry above, the first request has no `pg-cursor-limit`, and a reload is
    // expected to keep the later activities.
    ids: ({ activityFeed }) => activityFeed?.map((one) => one.activityId),
    first: { params, answered: { 'pg-after': 'cursor' } },
    later: nextByCursor,
    keepsRest: true,
  },
  'the requested offset': {
    endpoint: endpoints.infoVidTiles,
    entry: video,
    ids: ({ trainingTypeProTips }) => trainingTypeProTips?.get('yoga')?.map((one) => one.infoVidId),
    first: { query: { forProTips: true, ids: ['yoga'] }, headers: { 'pg-offset': '0' } },
    later: { query: { forProTips: true, ids: ['yoga'] }, headers: { 'pg-offset': '2' } },
    keepsRest: true,
  },
  'the requested offset, for the programs of a member': {
    endpoint: endpoints.programSummaries,
    entry: subscription,
    ids: ({ programSummaries }) => programSummaries.get('me')?.map((one) => one.id),
    first: { params, headers: { 'pg-offset': '0' } },
    later: { params, headers: { 'pg-offset': '2' } },
    keepsRest: true,
  },
  'the returned offset, for the workouts of a coach': {
    endpoint: endpoints.workoutFilter,
    entry: tile,
    // Shares its endpoint with the general filter results below. The query tells them apart, and
    // the coach's list is stored under the requested id.
    ids: ({ workoutsWithCoach }) => workoutsWithCoach?.get('joe')?.map((one) => one.workoutId),
    first: { ...start, query: { isCoachProfile: true, CoachId: 'joe' } },
    later: { ...further, query: { isCoachProfile: true, CoachId: 'joe', offset: 2 } },
    keepsRest: true,
  },
  'the returned offset': {
    endpoint: endpoints.workoutFilter,
    entry: tile,
    ids: ({ workoutFilterResults }) => workoutFilterResults?.map((one) => one.workoutId),
    first: start,
    later: further,
  },
  'the returned offset, for completed workouts': {
    endpoint: endpoints.workoutSummaries,
    entry: history,
    ids: ({ workoutHistories }) => workoutHistories?.map((one) => one.id),
    first: { ...start, params },
    later: { ...further, params },
    keepsRest: true,
  },
  'the returned offset, for custom workouts': {
    endpoint: endpoints.userWorkouts,
    entry: workout,
    ids: ({ userWorkouts }) => userWorkouts?.map((one) => one.id),
    first: start,
    later: further,
    keepsRest: true,
  },
  'the returned offset, for saved articles': {
    endpoint: endpoints.articleFavorites,
    entry: (blogId) => ({ blogId }),
    // The entry is plain JSON with a `blogId`, which the state is expected to hold as `contentId`.
    ids: ({ articleFavorites }) => articleFavorites?.map((one) => one.contentId),
    first: start,
    later: further,
    keepsRest: true,
  },
  'a cursor, for the latest activity on a profile': {
    endpoint: endpoints.activities,
    entry: activity,
    ids: ({ activities }) => activities?.get('me')?.map((one) => one.activityId),
    first: { params, query: { limit: 1 } },
    later: nextByCursor,
    keepsRest: true,
  },
  'chunks of contacts, each with a cursor': {
    endpoint: endpoints.findFriends,
    entry: user,
    // There are no paging headers here: only the chunk number in the query differs between the
    // first page and a later one.
    ids: ({ contactsFriends }) => contactsFriends?.map((one) => one.userId),
    first: { params, query: { email: ['a@b.c'], chunk: 0 } },
    later: { params, query: { email: ['a@b.c'], chunk: 2 } },
  },
};

test.each(Object.entries(lists))('pages are merged by %s', (_rule, list) => {
  const { endpoint, entry, ids, first, later, keepsRest } = list;
  const begun = applyResponse(newAppState(), endpoint, ['a', 'b'].map(entry), first);
  // The pages share `b`, as happens if an item is added to the list between two requests. It must
  // appear only once.
  const grown = applyResponse(begun, endpoint, ['b', 'c'].map(entry), later);
  expect(ids(grown)).toEqual(['a', 'b', 'c']);
  // The reload no longer contains `a`. Lists that keep the rest drop it because it stood before
  // `b`, and keep `c`, which came after. The others hold just the new page.
  const again = applyResponse(grown, endpoint, [entry('b')], first);
  expect(ids(again)).toEqual(keepsRest ? ['b', 'c'] : ['b']);
});

test('activities without an id don’t replace each other', () => {
  // Both activities lack an id, so a merge by id alone would take them for the same one.
  const nameless = [Activity.write(Activity.make({ userId: 'gus' }))];
  const begun = applyResponse(newAppState(), endpoints.activityFeed, nameless, { params });
  const grown = applyResponse(begun, endpoints.activityFeed, nameless, nextByCursor);
  expect(grown.activityFeed).toHaveLength(2);
});

/**
 * `of` is the whole list on the server, from which `readPart` cuts up to `size` items starting at
 * `offset`.
 */
interface Part {
  readonly of: string;
  readonly offset: number;
  readonly size?: number;
}

/** Merges a part of a list in which each letter is an item. */
function readPart(known: string, { of, offset, size = 3 }: Part): string {
  const headers = { 'pg-offset': String(offset), 'pg-total': String(of.length) };
  // `mergePage` looks only at the headers and the query, so the choice of endpoint doesn't affect
  // the result.
  const exchange = {
    request: { method: 'get', endpoint: endpoints.userWorkouts },
    response: { statusCode: 200, body: null, headers },
  } as const;
  const page = Array.from(of.slice(offset, offset + size));
  return mergePage(exchange, page, Array.from(known), (one) => one).join('');
}

// Each case starts from `cdefgh`. In the first, the page is `ace`: its last known item, `e`, has
// index 2, so the known list goes on from index 3 with `fgh`, and `d` is gone. In the second, no
// item of `xyz` is known, so the whole known list follows. In the last, the page `f` at offset 3
// reaches the total of 4, so `g` and `h` are dropped.
test.each([
  ['the start of a list', { of: 'acefgh', offset: 0 }, 'acefgh'],
  ['the start of a list with only new items', { of: 'xyzcdefgh', offset: 0 }, 'xyzcdefgh'],
  ['a list that is now empty', { of: '', offset: 0 }, ''],
  ['the middle of a list', { of: 'cdfgh', offset: 2, size: 2 }, 'cdfgh'],
  ['the end of a list', { of: 'cdef', offset: 3 }, 'cdef'],
])('mergePage updates %s', (_what, part, merged) => expect(readPart('cdefgh', part)).toBe(merged));

test('mergePage returns the list of the server after a reload, even if the list changes between pages', () => {
  const random = randomFrom('pages');
  let known = '';
  let server = 'abcdefghijk';
  let newest = 'k';
  // Adds a new letter at the start, removes one, or moves one to the start. `newest` advances on
  // each call, so a removed letter doesn't come back as a new item.
  const change = () => {
    const one = random.pick(Array.from(server));
    const others = server.replace(one, '');
    newest = String.fromCodePoint(newest.codePointAt(0)! + 1);
    server = random.pick([newest + server, others, one + others]);
  };
  const readAll = (between: () => void) => {
    let received = '';
    // The length is read again for each page, because the list can change in between.
    for (let offset = 0; offset < server.length; offset += 3) {
      // If the list shrank, fewer items may be known than the offset says. With 5 known, the page
      // for offset 6 is read from 5, so that the item in between isn't skipped.
      const part = { of: server, offset: Math.min(offset, known.length) };
      known = readPart(known, part);
      received += server.slice(part.offset, part.offset + 3);
      // Whatever was received in this pass and is still on the server must be known. The order
      // isn't compared here.
      const kept = Array.from(received).filter((one) => server.includes(one));
      expect(Array.from(known)).toEqual(expect.arrayContaining(kept));
      between();
    }
  };
  for (let round = 0; round < 12; round += 1) {
    readAll(change);
    // Changes between pages can leave the stored list out of step, so only a second pass without
    // changes has to match the server exactly. `known` carries over, so each round starts from the
    // result of the one before.
    readAll(() => {});
    expect(known).toBe(server);
  }
});
