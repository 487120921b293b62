import type { NavTab } from '#models/navigation/choices.ts';
import type { ParamCodec, QueryParameter } from './parameters.ts';
import { booleanParam, optionalParam, stringParam } from './parameters.ts';
import type { ScreenName } from './screenNames.ts';
import type { Transition } from './transitions.ts';

type QueryField = ParamCodec<unknown> | QueryParameter<unknown, 'required' | 'filled' | 'open'>;
type QueryFields = Readonly<Record<string, QueryField>>;
type PathParams = Readonly<Record<string, ParamCodec<unknown>>>;

/**
 * An object that is passed to a page, but not written to the URL. A reload loses it, unless
 * `isSaved` is true.
 */
interface RouteState<T, Required extends boolean> {
  readonly isRequired: Required;
  /**
   * True if the object is saved in the browser's history. It must consist of data, and functions
   * are left out.
   */
  readonly isSaved: boolean;
  readonly type?: T;
}
export const optionalState = <T>({ isSaved = false } = {}): RouteState<T, false> => ({
  isRequired: false,
  isSaved,
});
export const requiredState = <T>({ isSaved = false } = {}): RouteState<T, true> => ({
  isRequired: true,
  isSaved,
});

/**
 * The result that a page returns to its caller: `const workout = await goTo('workoutPicker', {})`.
 */
interface Result<T> {
  /** True if the page is useless without a caller that waits for its result. */
  readonly isNeeded: boolean;
  readonly type?: T;
}
export const returns = <T>({ isNeeded = false } = {}): Result<T> => ({ isNeeded });

interface Settings {
  /**
   * Name of the page below, for a page that is opened by URL. Defaults to the page whose path is
   * the beginning of this one.
   */
  readonly parent?: string;
  /** True if the page is always the first one, so that opening it closes all others. */
  readonly isRoot?: boolean;
  /** Types of the path parameters that aren't text. */
  readonly params?: PathParams;
  /** Query parameters, in the order in which they are written. Defaults to `fullScreenDialog`. */
  readonly query?: QueryFields;
  readonly extra?: RouteState<unknown, boolean>;
  readonly result?: Result<unknown>;
  /** Name of the page in analytics. Defaults to the name of the route. */
  readonly screenName?: ScreenName | undefined;
  /**
   * True if the page slides in from below instead of from the side. The parameter
   * `fullScreenDialog` overrides this.
   */
  readonly fullScreen?: boolean | undefined;
  /**
   * The entry animation. By default, the page slides in: from below if `fullScreen` is true, and
   * otherwise from the side.
   */
  readonly transition?: Transition | undefined;
  /** The part of the page that is dark in both themes, also while the code of the page loads. */
  readonly dark?: 'page' | 'header';
}

/** Settings that depend on the parameters of the page. */
interface Variations<Values> {
  /**
   * If the result is truthy, the page fades in. This is usually because an image moves to it from
   * the page below.
   */
  readonly fadesIn?: (page: Values) => unknown;
  /** True if the whole page is dark, for a page with more than one look. */
  readonly isDark?: (page: Values) => boolean;
  /**
   * Returns a name for analytics that replaces `screenName`, or undefined. `tab` is the current tab
   * below the page.
   */
  readonly screenNameIn?: (tab: NavTab, page: Values) => string | undefined;
  /** Returns additional properties for analytics. */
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
): Route<Path, S> => ({
  path,
  query: { fullScreenDialog: booleanParam },
  ...settings,
  ...variations,
});

type NamesIn<Path> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | NamesIn<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;
type ValueOfCodec<K> = K extends ParamCodec<infer T> ? T : string;
type ParamsOf<Path, S> = {
  readonly [Name in NamesIn<Path>]: S extends { readonly params: infer P }
    ? Name extends keyof P
      ? ValueOfCodec<P[Name]>
      : string
    : string;
};

type QueryOf<S> = S extends { readonly query: infer Q }
  ? Q
  : { readonly fullScreenDialog: ParamCodec<boolean> };
type QueryValue<Q> = Q extends { readonly codec: infer K } ? ValueOfCodec<K> : ValueOfCodec<Q>;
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

type ExtraOf<S> = S extends { readonly extra: RouteState<infer T, infer Required> }
  ? Required extends true
    ? { readonly extra: T }
    : { readonly extra?: T | undefined }
  : unknown;

/** The arguments with which a page is opened. */
export type GivenArguments<R> =
  R extends Route<infer Path, infer S>
    ? ParamsOf<Path, S> & GivenQuery<QueryOf<S>> & ExtraOf<S>
    : never;

/** The props that the page gets from its URL and its caller. */
export type PageArguments<R> =
  R extends Route<infer Path, infer S>
    ? ParamsOf<Path, S> & ReadQuery<QueryOf<S>> & ExtraOf<S>
    : never;

/** The result that the page returns when it closes. */
export type ResultOf<R> =
  R extends Route<string, infer S>
    ? S extends { readonly result: Result<infer T> }
      ? T
      : never
    : never;

export const queryParameter = (field: QueryField) =>
  'codec' in field ? field : optionalParam(field);

export const pathParameter = ({ params }: Route, name: string): ParamCodec<unknown> =>
  params?.[name] ?? stringParam;
