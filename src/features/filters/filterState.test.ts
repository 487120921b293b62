/*
 * Tests the search behind the filters against a mock server: late responses, suggestions, failures
 * and saved articles. Each test changes the filters, which starts a search, and then waits until
 * the hook is no longer busy. The requests that the server recorded show which searches were sent
 * and in which order.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { selectFilterOptions } from './filterOptions.ts';
import type { FilteredList, Filters } from './filters.ts';
import { noFilters } from './filters.ts';
import { changeFilters, useFilterResults } from './filterState.ts';

let server: MockServer;
// The order matters: fetch must be replaced before the first request, and the options must be
// loaded before a test can look up items by name.
beforeEach(async () => {
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  await apiRequest(endpoints.workoutFilterOptions);
  await apiRequest(endpoints.programFilterOptions);
});

/**
 * Names must match the loaded items exactly. An unknown one would put undefined among the chosen
 * items, since the assertion hides it from the compiler. Fields in more override the defaults.
 */
function choose(list: FilteredList, names: readonly string[], more: Partial<Filters> = {}) {
  const options = selectFromStore(selectFilterOptions[list]) ?? [];
  const items = options.flatMap((option) => option.items);
  const chosen = names.map((name) => items.find((item) => item.name === name)!);
  changeFilters(list, { ...noFilters, chosen, ...more });
}

/** Waits for the end of the search, and returns its result. */
async function finding(list: FilteredList) {
  // Starting a search marks it as busy at once, so the wait can't end on the result of an earlier
  // one.
  const { result } = renderHook(() => useFilterResults(list));
  await waitFor(() => expect(result.current.busy).toBe(false));
  return result.current;
}

const queries = (endpoint = endpoints.programFilter) =>
  server.requests(endpoint).map(({ query }) => query);

test('useFilterResults ignores a late response to previous filters', async () => {
  server.slow(endpoints.programFilter, 300, 1);
  choose('program', ['Beginner']);
  // Waits until the first search has reached the server. Otherwise it could be cancelled before it
  // was sent, and there would be no late response to ignore.
  await expect.poll(() => queries()).toHaveLength(1);
  choose('program', ['Advanced']);
  await finding('program');
  // Waits longer than the 300 given to the slow endpoint, so a late response has had time to
  // overwrite the results.
  await new Promise((resolve) => setTimeout(resolve, 400));
  const levels = selectFromStore((state) => state.programFilterResults)?.map(({ level }) => level);
  // Programs for all levels match too. A 'beginner' here would come from the cancelled search.
  expect(new Set(levels)).toEqual(new Set(['advanced', 'all']));
});

test('useFilterResults removes the last filters one by one if there are few results', async () => {
  choose('program', ['Advanced', '4', 'Mara Velden'], { completed: false });
  const { count } = await finding('program');
  // Makes sure that the search found few results, which is what sets off the suggestions.
  expect(count).toBeLessThan(6);
  const [first, ...suggestions] = queries();
  expect(first?.get('Completed')).toBe('false');
  expect(suggestions.every((query) => query.get('isSuggestion') === 'true')).toBe(true);
  // The first suggestion request still has all three ids. Each later one drops the last: 3, 2, 1,
  // then none.
  expect(suggestions.map((query) => query.getAll('ids').length)).toEqual([3, 2, 1, 0]);
  expect(selectFromStore((state) => state.programFilterSuggestions)?.length).toBeGreaterThan(5);
});

test('useFilterResults reports a failed search, and can retry it', async () => {
  server.fail(endpoints.programFilter);
  choose('program', ['Beginner']);
  const failed = await finding('program');
  expect(failed.error).toBeDefined();
  // A failed search must not go on to request suggestions, so there is one request.
  expect(queries()).toHaveLength(1);
  // Repeats the search with the filters still in the store, so nothing has to be chosen again.
  failed.reload();
  expect(await finding('program')).toMatchObject({ error: undefined, count: 6 });
});

test('useFilterResults suggests articles if the member has saved none, without an empty request to the shop', async () => {
  // Without favourites, the saved filter leaves no articles to ask the shop for.
  server.db.members.get('active-member')!.favoriteArticles.clear();
  changeFilters('articles', { ...noFilters, saved: true });
  expect(await finding('articles')).toMatchObject({ count: 0, articleIds: [] });
  const types = server
    .requests(endpoints.shopifyGraphQL)
    .map(({ body }) => textAt(body, 'requestType'));
  // A single suggestion request proves that no search was sent for the empty set of saved
  // articles.
  expect(types).toEqual(['suggestion']);
});
