import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('the articles that a search has found are still there without a connection', async () => {
  const list = { tileGroupId: 'searched_articles' };
  const app = await openScreen('articlesOverflow', list, { as: 'active-member' });
  await app.see('Searched Articles');
  showStack({ ...currentStack(), pages: currentStack().pages.slice(0, 1) });
  await app.dontSee('Searched Articles');
  app.setOnline(false);
  goTo('articlesOverflow', list);
  await app.see('Searched Articles');
});

test('saved articles that the shop can’t show now can be tried again', async () => {
  const app = await openScreen(
    'articlesOverflow',
    { tileGroupId: 'saved_articles' },
    { as: 'active-member', given: (cloud) => cloud.fail(endpoints.shopifyGraphQL, 400, Infinity) },
  );
  await app.see('Try Again');
});
