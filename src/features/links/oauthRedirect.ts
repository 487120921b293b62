import { readPreference, removePreference, writePreference } from '#host/preferences.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { openOnceInApp } from '#navigation/onceInApp.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';

/** The page of the app to which another service sends the member back. */
const REDIRECT_PATH = '/mobile';
const CHANNEL = 'oauth-redirects';
const A_MOMENT = 200;

/** The latest request. Phones may drop the page that waits while the member is at the service. */
const REQUEST = 'oauthRequest';
/** Milliseconds until a request expires. */
const LIFETIME = 60 * 60_000;

export interface OAuthRequest {
  readonly service: 'strava' | 'facebook';
  readonly userId: string;
}

const saveRequest = (state: string, { service, userId }: OAuthRequest): boolean =>
  writePreference(REQUEST, [state, service, userId, Date.now()].join(' '));

/**
 * Returns the saved request if it has this `state` and hasn't expired, and removes it: it gets only
 * one answer.
 */
function takeRequest(state: string | undefined): OAuthRequest | undefined {
  const [expected, service, userId, savedAt] = readPreference(REQUEST)?.split(' ') ?? [];
  if (expected === undefined || expected !== state) return undefined;
  removePreference(REQUEST);
  const isValid = Date.now() - Number(savedAt) < LIFETIME;
  return isValid ? ({ service, userId } as OAuthRequest) : undefined;
}

onSessionEnd(() => removePreference(REQUEST));

type Answer = Readonly<Record<string, string>>;

const codeIn = (answer: Answer): string | undefined => answer['code'] ?? answer['access_token'];

let latest: BroadcastChannel | undefined;

/**
 * Waits for the answer of a service on whose page the member allows something:
 *
 *     const { redirectUri, state, code } = listenForOAuthRedirect({ service: 'strava', userId });
 *     // both go into the link to that page
 *     const answer = await code; // nothing if the member refused
 *
 * A page that comes with another `state` is nobody's answer. Who listens anew, or logs out, no longer
 * waits for the first answer.
 */
export function listenForOAuthRedirect(request: OAuthRequest) {
  latest?.close();
  const channel = new BroadcastChannel(CHANNEL);
  latest = channel;
  currentSession().addEventListener('abort', () => channel.close());
  const state = randomUuid();
  const isSaved = saveRequest(state, request);
  const code = new Promise<string | undefined>((resolve) => {
    channel.onmessage = ({ data }: MessageEvent<Answer>) => {
      if (data['state'] !== state) return;
      channel.close();
      // If the request is gone, another page has already used the answer.
      if (!isSaved || takeRequest(state)) resolve(codeIn(data));
    };
  });
  return { redirectUri: location.origin + REDIRECT_PATH, state, code };
}

/** True if another service sends its answer with this address. */
export const isOAuthRedirect = (address: string): boolean =>
  new URL(address).pathname === REDIRECT_PATH;

/**
 * Hands the answer in an address to the page that waits for it. If the phone has dropped that page,
 * this one links the service as soon as the member is in the app, and the result is false.
 */
export async function handOverOAuthAnswer(address: string): Promise<boolean> {
  const { search, hash } = new URL(address);
  // A code comes in the query; a token behind the "#", where no server reads it.
  const parts = [search, hash.slice(1)].map((text) => new URLSearchParams(text));
  const answer: Answer = Object.fromEntries(parts.flatMap((part) => [...part]));
  const channel = new BroadcastChannel(CHANNEL);
  channel.postMessage(answer);
  await new Promise((resolve) => setTimeout(resolve, A_MOMENT));
  channel.close();
  const request = takeRequest(answer['state']);
  if (!request) return true;
  openOnceInApp(async () => {
    const { finishLinking } = await import('#features/settings/connectedApps/finishLinking.ts');
    await finishLinking(request, codeIn(answer));
  });
  return false;
}

/**
 * On the page that the service has opened: hands over its answer, and closes. A window that can't be
 * closed, or that has to link the service itself, starts the app.
 */
export async function handOverOAuthRedirect(startApp: () => unknown): Promise<void> {
  const isDone = await handOverOAuthAnswer(location.href);
  history.replaceState(null, '', '/');
  if (isDone) {
    close();
    await new Promise((resolve) => setTimeout(resolve, A_MOMENT));
  }
  startApp();
}
