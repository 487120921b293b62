import { toKebabCase } from './parameters.ts';
import type { GivenArguments, Route } from './route.ts';
import { pathParameter, queryParameter } from './route.ts';
import type { RouteName } from './routes.ts';
import { routes } from './routes.ts';

/** The page that a URL opens, with its parameters. */
interface RouteMatch {
  readonly name: RouteName;
  readonly values: Readonly<Record<string, unknown>>;
}

/**
 * Encodes a path segment. A text that was cut inside an emoji ends with half of it, which can't be
 * encoded and is replaced.
 */
const encodePath = (value: string): string =>
  encodeURIComponent(value.replace(/\p{Surrogate}/gu, '\uFFFD'));

/**
 * Encodes a query parameter like a form: a space becomes "+", and everything except letters, digits
 * and "-._~" is escaped.
 */
const encodeQuery = (value: string): string =>
  encodePath(value)
    .replace(/[!'()*]/g, (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`)
    .replaceAll('%20', '+');

/** Returns the URL that opens a page, without the host. */
export function urlOf<Name extends RouteName>(
  name: Name,
  args: GivenArguments<(typeof routes)[Name]>,
): string {
  const route: Route = routes[name];
  const values = args as Readonly<Record<string, unknown>>;
  const path = route.path.replace(/:(\w+)/g, (_, parameter: string) =>
    encodePath(pathParameter(route, parameter).write(values[parameter])),
  );
  const query = Object.entries(route.query).flatMap(([name, field]) => {
    const parameter = queryParameter(field);
    const value = parameter.valueToWrite(values[name]);
    if (value === undefined) return [];
    return [`${toKebabCase(name)}=${encodeQuery(parameter.codec.write(value))}`];
  });
  return query.length === 0 ? path : `${path}?${query.join('&')}`;
}

/** Decodes a percent-encoded text. Undefined if it is malformed. */
export function decode(encoded: string): string | undefined {
  try {
    return decodeURIComponent(encoded);
  } catch {
    return undefined;
  }
}

/** Returns the path parameters. Undefined if the path doesn't belong to this route. */
function readPath(route: Route, path: string): Record<string, unknown> | undefined {
  const [prefix = ''] = route.path.split(':', 1);
  if (!path.startsWith(prefix)) return undefined; // skips most routes quickly
  const pattern = route.path.split('/');
  const segments = path.split('/');
  if (segments.length !== pattern.length) return undefined;
  const values: Record<string, unknown> = {};
  for (const [index, segment] of pattern.entries()) {
    if (!segment.startsWith(':')) {
      if (segment !== segments[index]) return undefined;
      continue;
    }
    const name = segment.slice(1);
    const text = decode(segments[index]!);
    const value = text ? pathParameter(route, name).read(text) : undefined;
    if (value === undefined) return undefined;
    values[name] = value;
  }
  return values;
}

/**
 * Returns the query parameters. Undefined if a required one is missing or a strict one is invalid.
 */
function readQuery(route: Route, query: URLSearchParams): Record<string, unknown> | undefined {
  const values: Record<string, unknown> = {};
  for (const [name, field] of Object.entries(route.query)) {
    const { codec, presence, defaultValue } = queryParameter(field);
    const text = query.get(toKebabCase(name));
    const value = text === null ? undefined : codec.read(text);
    if (text !== null && value === undefined && codec.isStrict) return undefined;
    if (value === undefined && presence === 'required') return undefined;
    values[name] = value ?? defaultValue;
  }
  return values;
}

/** Paths of older links, and the current ones. */
const movedPaths: Readonly<Record<string, string>> = { '/app/ruredad-ozuva': '/app/sorvale' };

/** Returns the page and the parameters of a URL. Undefined if it is invalid. */
export function parseUrl(url: string): RouteMatch | undefined {
  const [, path = '', query] = /^([^?#]*?)\/?(?:\?([^#]*))?(?:#.*)?$/.exec(url) ?? [];
  const currentPath = movedPaths[path] ?? path;
  const searchParams = new URLSearchParams(query);
  for (const [name, route] of Object.entries<Route>(routes)) {
    const inPath = readPath(route, currentPath);
    const inQuery = inPath && readQuery(route, searchParams);
    if (inQuery) return { name: name as RouteName, values: { ...inPath, ...inQuery } };
  }
  return undefined;
}

/**
 * Returns the path of a URL without its parameters, because error reports must not contain personal
 * data.
 */
export function withoutParameters(url: string): string {
  const words = new Set(Object.values<Route>(routes).flatMap(({ path }) => path.split('/')));
  const [path = ''] = url.split(/[?#]/, 1);
  return path.replace(/[^/]+/g, (word) => (words.has(word) ? word : '…'));
}
