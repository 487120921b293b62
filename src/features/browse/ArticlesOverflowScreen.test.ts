/*
 * Renders the page with the full article lists against the mock server, and checks what the member
 * sees when the connection or a request fails.
 */
import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('ArticlesOverflowScreen shows the articles of a previous search without a connection', async () => {
  const list = { tileGroupId: 'searched_articles' };
  const app = await renderScreen('articlesOverflow', list, { as: 'active-member' });
  await app.see('Searched Articles');
  // Removes the page from the stack, so that the later `goTo` opens it anew, this time offline.
  setStack({ ...currentStack(), pages: currentStack().pages.slice(0, 1) });
  await app.dontSee('Searched Articles');
  app.setOnline(false);
  goTo('articlesOverflow', list);
  await app.see('Searched Articles');
});

test('ArticlesOverflowScreen can retry a failed load of saved articles', async () => {
  const app = await renderScreen(
    'articlesOverflow',
    { tileGroupId: 'saved_articles' },
    {
      as: 'active-member',
      // With `Infinity`, repeated requests fail too, so the list can't recover before the button
      // is seen.
      prepare: (server) => server.fail(endpoints.shopifyGraphQL, 400, Infinity),
    },
  );
  await app.see('Try Again');
});
