/*
 * Tests the search of the explore tab in the whole app against a mock server. A shared helper
 * opens the tab, types a text and submits it, and each test then checks what appears. Many tests
 * hold, hang or fail single endpoints, to fix the order in which workouts, movements and articles
 * arrive. They check that sections don't jump, that old results don't return and that one failure
 * doesn't hide the rest.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import '../ExploreScreen.tsx'; // load the code before the tests
import { openExplore } from '../openExplore.ts';

type Change = (server: MockServer) => void;

/**
 * `prepare` goes to the rendering of the app, and `given` runs after it but before the search.
 * Tests that disturb the movements use `prepare`; those that disturb the search itself use
 * `given`.
 */
async function search(text: string, given: Change = () => {}, prepare: Change = () => {}) {
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  openExplore('wexal101');
  given(app.server);
  await app.see('Welcome to Wexal');
  await app.tap('Search');
  await app.fill(/^Search for/, text);
  // Enter starts the search at once, and saves each test the pause of one second after the last
  // keystroke.
  await app.user.keyboard('{Enter}');
  return app;
}

test('ExploreSearch finds workouts, movements and articles', async () => {
  const app = await search('press');
  await app.see('Workouts (1)');
  await app.see(/^Movements \(/);
  await app.tap('Ten-Minute Press');
  const { values } = await app.seePage('workoutDetails');
  expect(values).toMatchObject({ fromWhere: 'Workouts' });
});

test('ExploreSearch shows no movements before the workouts that appear above them', async () => {
  let respond = () => {};
  const app = await search('press', (server) => (respond = server.hold(endpoints.exploreSearch)));
  // Waits until the articles are requested. Otherwise the next check could pass merely because the
  // search hasn't started.
  await expect.poll(() => app.server.requests(endpoints.shopifyGraphQL)).not.toHaveLength(0);
  await app.dontSee(/^Movements \(/);
  respond();
  await app.see('Ten-Minute Press');
  await app.see(/^Movements \(/);

  // The repeated search never gets its answer, so the workout can only be visible if the earlier
  // results were kept.
  app.server.hang(endpoints.exploreSearch);
  await app.user.type(await app.control(/^Search for/), '{Enter}'); // searches for the same text
  await expect.poll(() => app.server.requests(endpoints.exploreSearch)).toHaveLength(2);
  await app.see('Ten-Minute Press');
});

test('ExploreSearch shows the workouts while the movements load, but no articles below them', async () => {
  const hang = (server: MockServer) => server.hang(endpoints.movements, Infinity);
  const app = await search('hips', undefined, hang);
  await app.see('Hips and Hamstrings');
  await app.see(/^2 results$/i); // includes the article
  await app.dontSee('Golf Starts in the Hips');
});

// Each row fails one endpoint and names a result that comes from the other one.
test.each([
  ['articles', endpoints.shopifyGraphQL, 'Hips and Hamstrings'],
  ['the catalogue', endpoints.exploreSearch, 'Golf Starts in the Hips'],
])(
  'ExploreSearch shows the other results if the search in %s fails',
  async (_what, endpoint, found) => {
    const app = await search('hips', (server) => server.fail(endpoint, 400, Infinity));
    await app.see(found);
    app.server.reset();
    await app.tap('Try Again');
    await app.see('Hips and Hamstrings');
    await app.see('Golf Starts in the Hips');
  },
);

test('ExploreSearch offers a retry if the movements have failed to load', async () => {
  const fail = (server: MockServer) => server.fail(endpoints.movements, 400, Infinity);
  const app = await search('skull', undefined, fail);
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('Skull Crusher');
});

test('ExploreSearch shows no results of the previous text if a search fails', async () => {
  const app = await search('hips');
  await app.see('Hips and Hamstrings');
  await app.see('Golf Starts in the Hips');
  app.server.fail('everything', 400, Infinity);
  // The longer text differs from the last one searched, so the old results are removed before the
  // request fails.
  await app.user.type(await app.control(/^Search for/), ' and knees{Enter}');
  await app.see('Try Again');
  await app.dontSee('Hips and Hamstrings');
  await app.dontSee('Golf Starts in the Hips');
});

test('"See more" shows no results of the previous search', async () => {
  const app = await search('a');
  await app.tap(/See More: Workouts/i);
  await app.see('Slow Sunday Yoga');
  app.back();
  // The full list of the first search was opened before. Now its endpoint fails, so any workout
  // shown here would be left over from the text "a".
  app.server.fail(endpoints.workoutFilter, 400, Infinity);
  await app.fill(/^Search for/, 'e{Enter}');
  await app.tap(/See More: Workouts/i);
  await app.see('Try Again');
  await app.dontSee('Slow Sunday Yoga');
});

test('ExploreSearch finds nothing for quotes and emoji, and closes on Back', async () => {
  // Quotes, a backslash and a brace could break a query that inserts the text without escaping it.
  const app = await search('"\\ 🏋️ " }');
  await app.see('Your search didn’t return any results.');
  app.back();
  await app.see('Coaches');
});

test('ExploreSearch still finds results after a typing error that is corrected immediately', async () => {
  let respond = () => {};
  const app = await search('slow sunday', (server) => {
    respond = server.hold(endpoints.exploreSearch);
  });
  const field = await app.control(/^Search for/);
  // The held response belongs to "slow sunday", but the field now contains another text.
  await app.user.type(field, 'x');
  respond();
  // The wait is much shorter than the pause of one second, so no search for the mistyped text
  // starts before Backspace.
  await new Promise((resolve) => setTimeout(resolve, 100)); // the response arrives, and is ignored
  expect(document.body).not.toHaveTextContent('didn’t return any results'); // still loading
  await app.user.type(field, '{Backspace}');
  await app.see('Slow Sunday Yoga');
  // One request is the held one, and the other follows the correction. The text is the same in
  // both, so this fails if an unchanged text doesn't search again.
  expect(app.server.requests(endpoints.exploreSearch)).toHaveLength(2);
});
