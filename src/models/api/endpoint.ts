/** The services that the app calls; each has its own host. */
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

/** One address of a service. */
export interface Endpoint<Path extends string = string> {
  readonly service: Service;
  /** With its parameters in braces: "/users/{userId}/favorites". */
  readonly path: Path;
  /** The request carries no session token. */
  readonly noAuth?: boolean;
}
