/** The services that the app calls. Each has its own host. */
export type Service =
  | 'auth0'
  | 'wexal'
  | 'images'
  | 'facebookGraph'
  | 'strava'
  | 'friendbuy'
  | 'shopify'
  | 'eventLogs'
  | 'feedback';

export interface Endpoint<Path extends string = string> {
  readonly service: Service;
  /** Path with its parameters in braces, such as "/users/{userId}/favorites". */
  readonly path: Path;
  /** True if requests are sent without a session token. */
  readonly noAuth?: boolean;
}
