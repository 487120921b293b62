import { expect, test } from 'vitest';
import { pageAt, routeOf, withParents } from './pages.ts';
import { toKebabCase } from './parameters.ts';
import type { Route } from './route.ts';
import { pathParameter, queryParameter } from './route.ts';
import { routes } from './routes.ts';

const texts = ['1', 'true', '2026-01-02T03:04:05Z', 'email', 'start', 'add'];

/** An address of the route, with a text that each of its parameters can read. */
function exampleOf(route: Route): string {
  const path = route.path.replace(/:(\w+)/g, (_, name: string) =>
    texts.find((text) => pathParameter(route, name).read(text) !== undefined)!,
  );
  const required = Object.entries(route.query).flatMap(([name, field]) => {
    const { kind, presence } = queryParameter(field);
    const text = texts.find((one) => kind.read(one) !== undefined);
    return presence === 'required' ? [`${toKebabCase(name)}=${text}`] : [];
  });
  return `${path}?${required.join('&')}`;
}

test('every address opens its page over its parents, the first of them a root', () => {
  const wrong = Object.entries(routes as Record<string, Route>).flatMap(([name, route]) => {
    const pages = withParents(pageAt(exampleOf(route)));
    const expected = route.parent === undefined ? [name] : [route.parent, name];
    // What needs an object that no address holds gives way to the page below.
    if (route.extra?.isRequired) expected.pop();
    const names = pages.map((page) => page.name).join(' > ');
    const hasOneRoot = pages.every((page, at) => (routeOf(page).isRoot ?? false) === (at === 0));
    return hasOneRoot && names.endsWith(expected.join(' > ')) ? [] : `${name}: ${names}`;
  });
  expect(wrong).toEqual([]);
});
