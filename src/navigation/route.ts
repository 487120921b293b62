import type { NavTab } from '#models/navigation/choices.ts';
import type { ParameterKind, QueryParameter } from './parameters.ts';
import { bool, open, text } from './parameters.ts';
import type { ScreenName } from './screenNames.ts';
import type { Transition } from './transitions.ts';

type QueryField = ParameterKind<unknown> | QueryParameter<unknown, 'required' | 'filled' | 'open'>;
type QueryFields = Readonly<Record<string, QueryField>>;
type PathParams = Readonly<Record<string, ParameterKind<unknown>>>;

/** An object that travels beside the address, never in it: gone after a reload, unless it is kept. */
export interface Extra<T, Required extends boolean> {
  readonly isRequired: Required;
  /** It is data, which the browser's history can hold; functions in it are left out. */
  readonly isKept: boolean;
  readonly type?: T;
}
export const carries = <T>({ isKept = false } = {}): Extra<T, false> => ({
  isRequired: false,
  isKept,
});
export const needs = <T>({ isKept = false } = {}): Extra<T, true> => ({ isRequired: true, isKept });

/** What a page hands back to whoever opened it: `const workout = await goTo('workoutPicker', {})`. */
export interface Result<T> {
  /** True if the page is useless without somebody who waits for its result. */
  readonly isNeeded: boolean;
  readonly type?: T;
}
export const answers = <T>({ isNeeded = false } = {}): Result<T> => ({ isNeeded });

interface Settings {
  /** The page below it when its address is opened: unless given, the one with which its path begins. */
  readonly parent?: string;
  /** Lies below all others: whoever opens it leaves every other page. */
  readonly isRoot?: boolean;
  /** The kinds of the path's parameters that are not text. */
  readonly params?: PathParams;
  /** In the order in which they are written; without it, all routes know `fullScreenDialog`. */
  readonly query?: QueryFields;
  readonly extra?: Extra<unknown, boolean>;
  readonly result?: Result<unknown>;
  /** What analytics call the page, if not by its own name. */
  readonly screenName?: ScreenName | undefined;
  /** Rises over the page below instead of sliding beside it, unless `fullScreenDialog` says otherwise. */
  readonly fullScreen?: boolean | undefined;
  /** How it comes, if neither from the side nor, full screen, from below. */
  readonly transition?: Transition | undefined;
  /** The part of the page that is dark in both themes, also while the code of the page loads. */
  readonly dark?: 'page' | 'header';
}

/** What depends on the values with which the page is opened. */
interface Variations<Values> {
  /** It fades in, most often because a picture of the page below goes over to it. */
  readonly fadesIn?: (page: Values) => unknown;
  /** True if the whole page is dark, for a page with more than one look. */
  readonly isDark?: (page: Values) => boolean;
  /** In place of its `screenName`, if it gives one; the tab is the one below it. */
  readonly screenNameIn?: (tab: NavTab, page: Values) => ScreenName | undefined;
  /** What analytics learn beside its name. */
  readonly screenProperties?: (page: Values) => ScreenProperties;
}

export type ScreenProperties = Readonly<Record<string, string | null | undefined>>;

export interface Route<Path extends string = string, S extends Settings = Settings>
  extends Settings, Variations<never> {
  readonly path: Path;
  readonly query: QueryFields;
  readonly settings?: S;
}

export const route = <const Path extends string, const S extends Settings = object>(
  path: Path,
  settings?: S,
  variations?: Variations<PageArguments<Route<Path, S>>>,
): Route<NoInfer<Path>, NoInfer<S>> => ({
  path,
  query: { fullScreenDialog: bool },
  ...settings,
  ...variations,
});

/** Analytics know a page by its route's name, or else by the `screenName` that it has to give. */
type KnownToAnalytics<Routes> = {
  readonly [Name in keyof Routes]: Name extends ScreenName
    ? Route
    : Routes[Name] extends Route<string, { readonly screenName: ScreenName }>
      ? Route
      : 'This page needs its name in screenNames.ts, or a `screenName`';
};
/** `NoInfer` above keeps a route from passing for one with the name that is asked for here. */
export const routeTable = <const Routes extends Readonly<Record<string, Route>>>(
  routes: Routes & KnownToAnalytics<Routes>,
): Routes => routes;

type NamesIn<Path> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | NamesIn<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;
type ValueOfKind<K> = K extends ParameterKind<infer T> ? T : string;
type ParamsOf<Path, S> = {
  readonly [Name in NamesIn<Path>]: S extends { readonly params: infer P }
    ? Name extends keyof P
      ? ValueOfKind<P[Name]>
      : string
    : string;
};

type QueryOf<S> = S extends { readonly query: infer Q }
  ? Q
  : { readonly fullScreenDialog: ParameterKind<boolean> };
type QueryValue<Q> = Q extends { readonly kind: infer K } ? ValueOfKind<K> : ValueOfKind<Q>;
type NamesWith<Q, Presence> = {
  [Name in keyof Q]: Q[Name] extends { readonly presence: Presence } ? Name : never;
}[keyof Q];

type GivenQuery<Q> = { readonly [Name in NamesWith<Q, 'required'>]: QueryValue<Q[Name]> } & {
  readonly [Name in Exclude<keyof Q, NamesWith<Q, 'required'>>]?: QueryValue<Q[Name]> | undefined;
};
type ReadQuery<Q> = {
  readonly [Name in keyof Q]: Name extends NamesWith<Q, 'required' | 'filled'>
    ? QueryValue<Q[Name]>
    : QueryValue<Q[Name]> | undefined;
};

type ExtraOf<S> = S extends { readonly extra: Extra<infer T, infer Required> }
  ? Required extends true
    ? { readonly extra: T }
    : { readonly extra?: T | undefined }
  : unknown;

/** What a caller says to open the page. */
export type GivenArguments<R> =
  R extends Route<infer Path, infer S>
    ? ParamsOf<Path, S> & GivenQuery<QueryOf<S>> & ExtraOf<S>
    : never;

/** What the page gets. */
export type PageArguments<R> =
  R extends Route<infer Path, infer S>
    ? ParamsOf<Path, S> & ReadQuery<QueryOf<S>> & ExtraOf<S>
    : never;

/** What the page hands back when it is closed. */
export type ResultOf<R> =
  R extends Route<string, infer S>
    ? S extends { readonly result: Result<infer T> }
      ? T
      : never
    : never;

export const queryParameter = (field: QueryField) => ('kind' in field ? field : open(field));

export const pathParameter = ({ params }: Route, name: string): ParameterKind<unknown> =>
  params?.[name] ?? text;
