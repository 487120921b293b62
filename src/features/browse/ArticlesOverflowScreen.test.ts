import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('ArticlesOverflowScreen shows the articles of a previous search without a connection', async () => {
  const list = { tileGroupId: 'searched_articles' };
  const app = await openScreen('articlesOverflow', list, { as: 'active-member' });
  await app.see('Searched Articles');
  showStack({ ...currentStack(), pages: currentStack().pages.slice(0, 1) });
  await app.dontSee('Searched Articles');
  app.setOnline(false);
  goTo('articlesOverflow', list);
  await app.see('Searched Articles');
});

test('ArticlesOverflowScreen can retry a failed load of saved articles', async () => {
  const app = await openScreen(
    'articlesOverflow',
    { tileGroupId: 'saved_articles' },
    { as: 'active-member', given: (cloud) => cloud.fail(endpoints.shopifyGraphQL, 400, Infinity) },
  );
  await app.see('Try Again');
});
