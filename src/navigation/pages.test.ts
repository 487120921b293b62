/*
 * Checks the stack that a URL opens, from the root page up to the page itself. One test builds an
 * example URL for every entry in `routes`, so a new route is covered without a change here. The
 * other compares whole trails for chosen URLs.
 */
import { expect, test } from 'vitest';
import { pageAt, withParentPages } from './pages.ts';
import { toKebabCase } from './parameters.ts';
import type { Route } from './route.ts';
import { pathParameter, queryParameter } from './route.ts';
import { routes } from './routes.ts';

/**
 * Tried in this order for each parameter, and the first text that its codec can read is used. A
 * parameter that accepts none of them needs another text here.
 */
const texts = ['1', 'true', '2026-01-02T03:04:05Z', 'email', 'start', 'add'];

/** Returns a URL of the route, with valid text for all parameters. */
function exampleOf(route: Route): string {
  const path = route.path.replace(/:(\w+)/g, (_, name: string) =>
    texts.find((text) => pathParameter(route, name).read(text) !== undefined)!,
  );
  const required = Object.entries(route.query).flatMap(([name, field]) => {
    const { codec, presence } = queryParameter(field);
    const text = texts.find((one) => codec.read(one) !== undefined);
    return presence === 'required' ? [`${toKebabCase(name)}=${text}`] : [];
  });
  return `${path}?${required.join('&')}`;
}

const trailOf = (url: string) => withParentPages(pageAt(url)).map((page) => page.name);

test('each URL opens its page above exactly one root page', () => {
  const wrong = Object.entries(routes as Record<string, Route>).flatMap(([name, route]) => {
    const pages = withParentPages(pageAt(exampleOf(route)));
    // True only if the page at index 0 is a root page and no page above it is one.
    const hasOneRoot = pages.every((page, index) => (page.route.isRoot ?? false) === (index === 0));
    // A page that requires an object can't open by URL. The page below opens instead.
    const isOpen = pages.at(-1)?.name === name || route.extra?.isRequired;
    return hasOneRoot && isOpen ? [] : `${name}: ${pages.map((page) => page.name).join(' > ')}`;
  });
  expect(wrong).toEqual([]);
});

// A prefix that matches no route adds no page, such as '/app/edit-account/confirm-password'. For a
// path with a single segment, `parentOf` falls back to the start page, which is `loginSplash`
// while signed out.
test.each([
  ['/app/edit-account/confirm-password/email', ['app', 'editAccount', 'confirmPassword']],
  [
    '/app/ai-chatbot/chatbot-settings/about-wexi',
    ['app', 'aiChatbot', 'chatbotSettings', 'aboutWexi'],
  ],
  ['/app/public-profile/u1/user-activity-feed', ['app', 'userActivityFeed']],
  ['/media-share', ['loginSplash', 'mediaShare']],
])('%s opens the pages %j', (url, trail) => {
  expect(trailOf(url)).toEqual(trail);
});
