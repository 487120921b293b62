/*
 * Runs the article screens against a mock server and drives them as a member would: tap, look for
 * texts, go back. The cases cover loading and retrying, optimistic likes, the analytics event sent
 * on leaving, a lost preview and the order of the people who like an article. Failures are
 * switched on in the server between taps, so the order of the steps within a test matters.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { composeArticles } from '../../../mock-server/data/catalogue/articles.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { PREVIEW_ID } from './preview/parseArticlePreview.ts';

/**
 * Looks the id up by title, so the tests don't depend on ids in the mock catalogue. An unknown
 * title throws here, before a screen is rendered.
 */
const idOf = (title: string) => composeArticles('').find((one) => one.title === title)!.id;
const open = (title: string) =>
  renderScreen('articleDetails', { articleId: idOf(title) }, { as: 'active-member' });

test('ArticleDetailsScreen loads an article by its id, and opens its images', async () => {
  const app = await open('The Science of Squats');
  await app.see('What We Know');
  await app.see('Read Next');
  const [picture] = await app.control('Image').then((one) => [one]);
  await app.user.click(picture!);
  const { values } = await app.seePage('mediaAssetFocus');
  expect(values['extra']).toMatchObject({ isPng: true });
});

test('ArticleLikes shows and counts a like immediately, and reverts it if saving fails', async () => {
  const app = await open('The Science of Squats');
  // Takes the starting number from the page, as in "12 likes" → 12, so the test holds for whatever
  // count the server begins with.
  const likes = Number((await app.see(/^\d+ likes$/)).textContent.split(' ')[0]);
  await app.tap('Like');
  await app.see('Article liked');
  await app.see(`${likes + 1} likes`);
  // From here on the count can't be reloaded after a save. The lower number expected below must
  // therefore come from somewhere other than this request.
  app.server.fail(endpoints.articleReactionMetrics, 500, Infinity);
  await app.tap('Unlike');
  await app.see('Article unliked');
  await app.see(`${likes} likes`);
  await app.tap('Like');
  await app.see(`${likes + 1} likes`);
  // Now the save itself is refused, so the button must return to "Unlike" and the failure text
  // must appear.
  app.server.fail(endpoints.articleUserReactions, 400, Infinity);
  await app.tap('Unlike');
  await app.see('Failed to unlike Article');
  await app.see('Unlike');
});

test('ArticleDetailsScreen reports the reading time and progress when the member leaves', async () => {
  // Fakes the clock but not the timers, so that polling and rendering go on while the test moves
  // the time by hand.
  vi.useFakeTimers({ toFake: ['Date'] });
  const viewed: object[] = [];
  trackedEvents.open(({ event, properties }) => {
    if (event === 'articleViewed') viewed.push(properties);
  });
  const app = await open('The Science of Squats');
  await app.see('What We Know');
  // 5.9 seconds are expected as '5' below: started seconds don't count. Nothing was scrolled, so
  // the read-through rate stays at 0.00.
  vi.setSystemTime(Date.now() + 5_900);
  app.back();
  await expect.poll(() => viewed).toHaveLength(1);
  expect(viewed[0]).toMatchObject({
    timeSpent: '5',
    readthroughRate: '0.00',
    articleTitle: 'The Science of Squats',
    articleCategories: 'science',
  });
});

test('ArticleDetailsScreen can retry a failed load', async () => {
  const articleId = idOf('The Science of Squats');
  const app = await renderScreen(
    'articleDetails',
    { articleId },
    { as: 'active-member', prepare: (server) => server.fail(endpoints.shopifyGraphQL, 400) },
  );
  // The second attempt has to get through, so the failure prepared above must not last, unlike
  // those set with Infinity.
  await app.tap('Try Again');
  await app.see('What We Know');
});

test.each(['articleDetails', 'mediaAssetFocus'] as const)(
  '%s offers no retry for an article that does not exist',
  async (name) => {
    const articleId = 'gid://shopify/Article/1';
    const app = await renderScreen(name, { articleId }, { as: 'active-member' });
    await app.see('uh-oh!');
  },
);

test('ArticleDetailsScreen closes if the unpublished article was lost in a reload', async () => {
  // Nothing has filled the preview store here, which is the same state as after a reload.
  const app = await renderScreen('articleDetails', { articleId: PREVIEW_ID }, { as: 'new-member' });
  expect(await app.seePage('notFound')).toBeDefined();
});

test('ArticleReactionsScreen lists the member first, then the people that they follow', async () => {
  const articleId = idOf('The Science of Squats');
  const blogId = articleId.split('/').at(-1)!;
  // The member comes last and Kofi first, so the expected order can't arise without sorting.
  const likes = ['kofi', 'june', 'active-member'].map((id) => [id, 'Like'] as const);
  const app = await renderScreen(
    'articleReactions',
    { articleId },
    {
      as: 'active-member',
      prepare: ({ db }) => db.articleLikes.set(blogId, new Map(likes)),
    },
  );
  await app.see(/^Kofi/);
  const names = Array.from(document.querySelectorAll('main button'), (one) => one.textContent);
  expect(names.join()).toMatch(/AlexS.*JuneC.*Kofi/);
  await app.tap('Follow');
  await app.see(/^Following: Kofi/);
});
