/*
 * Runs the mock server: it registers the rows of handlers with Hono and guards them with tokens
 * and privacy rules. A request is read, recorded, offered to the simulated troubles, and only then
 * checked and answered by its row. The world, the recorded requests and the limit for old tokens
 * live in the closure of `createLocalCloud`, so each cloud has its own. `reset` clears all of them
 * between tests.
 */
import type { Context } from 'hono';
import { Hono } from 'hono';
import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import { DeserializationFailure } from '#models/kernel/failures.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { mayRead } from './answers/privacy.ts';
import type { Answer, AnswerRow, Call } from './answers/row.ts';
import { notFound, pathOf, refused } from './answers/row.ts';
import { rows } from './answers/table.ts';
import { lastIssued, readToken } from './tokens.ts';
import { addTroubleAddresses, createTroubles } from './troubles.ts';
import type { World } from './worlds/world.ts';
import { startWorld } from './worlds/world.ts';

/** A received request, which tests can inspect. */
interface SeenRequest extends Received {
  readonly path: string;
  readonly method: string;
}

/**
 * "/users/{userId}/goals" becomes "/users/:userId/goals".
 */
const honoPath = (path: string): string => path.replace(/\{(\w+)\}/g, ':$1');

/**
 * Sorts "/programs/promoted" before "/programs/{programId}", because the first matching path is
 * used.
 */
const byPath = (one: AnswerRow, other: AnswerRow): number =>
  one.path.replaceAll('{', '~') < other.path.replaceAll('{', '~') ? -1 : 1;

type Received = Pick<Call, 'params' | 'query' | 'headers' | 'origin' | 'body' | 'files'>;

/**
 * Splits a multipart form into text fields, which become the body, and files. If a field name
 * occurs twice, the last one wins.
 */
async function readBody(request: Request): Promise<Pick<Call, 'body' | 'files'>> {
  if (request.headers.get('Content-Type')?.startsWith('multipart/')) {
    const form = [...(await request.formData())];
    const files = form.filter((entry): entry is [string, File] => typeof entry[1] !== 'string');
    const texts = form.filter((entry): entry is [string, string] => typeof entry[1] === 'string');
    return { body: Object.fromEntries(texts), files: new Map(files) };
  }
  const text = await request.text();
  let body: Json;
  try {
    // An empty body counts as an empty object, so handlers can look for fields without a special
    // case. Text that isn't JSON is passed on as it is instead of failing here.
    body = text === '' ? {} : parseJson(text);
  } catch {
    body = text;
  }
  return { body, files: new Map() };
}

async function receive({ req }: Context): Promise<Received> {
  const { searchParams: query, origin } = new URL(req.url);
  const { headers } = req.raw;
  const params = req.param() as Record<string, string>;
  return { params, query, headers, origin, ...(await readBody(req.raw)) };
}

function respond({ status = 200, body = {}, file, headers }: Answer): Response {
  const usual = {
    date: new Date().toUTCString(),
    'Cache-Control': 'no-store',
    'Content-Type': file?.type ?? 'application/json',
  };
  // A response with status 204 must have null as its body: the `Response` constructor throws for
  // anything else, even an empty object in JSON.
  const content = status === 204 ? null : (file?.content ?? formatJson(body));
  // The answer's own headers come last to replace the usual ones. They must be spelled the same,
  // case included, because these are plain object keys.
  return new Response(content, { status, headers: { ...usual, ...headers } });
}

/** Creates a mock server with its own data. It responds to all endpoints like the real server. */
export function createLocalCloud(makeWorld: () => World = startWorld) {
  // Created at the first use and not with the server, so that `reset` only has to clear it.
  let world: World | undefined;
  let seen: SeenRequest[] = [];
  // The highest token number that is rejected. Zero means that no token has been expired by hand.
  let refusedTokens = 0;
  const troubles = createTroubles();
  const app = new Hono().basePath('/cloud');

  /** Returns the member to whom the token belongs, and whether the token was rejected. */
  function callerOf(headers: Headers, { members }: World) {
    const token = headers.get('Authorization')?.replace(/^Bearer /, '');
    // A missing token isn't a rejected one, so open endpoints stay reachable without signing in.
    if (token === undefined) return { isRefused: false };
    const claims = readToken(token, 'session');
    // Relies on token numbers that grow. After `expireTokens` at number 5, tokens 1 to 5 are
    // rejected and number 6 is accepted.
    const member = claims && claims.jti > refusedTokens ? members.get(claims.sub) : undefined;
    // A device token belongs to no member, but it isn't rejected either, so it can be used for
    // open endpoints.
    return { member, isRefused: !member && !readToken(token, 'device') };
  }

  function answerTo(row: AnswerRow, received: Received): Answer {
    const now = (world ??= makeWorld());
    const { userId } = received.params;
    const { member, isRefused } = callerOf(received.headers, now);
    // Other services have their own tokens.
    const isOurs = row.path.startsWith('/wexal/');
    // Two cases give a 401: a rejected token at our own service, even for open endpoints, and no
    // member where one is required. An open endpoint of another service ignores a token that can't
    // be read here.
    if ((isOurs && isRefused) || (!member && !row.open)) return refused('Unauthorized', 401);
    // Without "userId" in the path, the sender is the owner, and the privacy check below doesn't
    // apply.
    const owner = userId === undefined ? member : now.members.get(userId);
    if (!owner && !row.open) return notFound;
    if (member && owner && owner !== member) {
      // Reading somebody else's data depends on that member's privacy, writing it only on the row.
      const isAllowed = row.method === 'get' ? mayRead(member, row, owner) : row.changesOthers;
      if (!isAllowed) return refused(`${userId} has not made this public`, 403);
    }
    try {
      // For open rows, both can be undefined in spite of the exclamation marks, so their handlers
      // have to check before using them.
      return row.answer({ world: now, member: member!, owner: owner!, ...received });
    } catch (error) {
      // Invalid input: a record without required fields, or invalid JSON.
      if (error instanceof DeserializationFailure || error instanceof SyntaxError)
        return refused(error.message);
      // Other errors are faults in a handler and not in the request, so they aren't disguised as a
      // 400.
      throw error;
    }
  }

  // Must run before the catch-all loop below: Hono uses the first handler that matches and
  // answers, so the other order would give a 501 for every endpoint in that loop.
  for (const row of rows.toSorted(byPath))
    app.on(row.method.toUpperCase(), honoPath(row.path), async (context) => {
      const received = await receive(context);
      // Recorded before troubles and token checks, so tests also see requests that failed or were
      // refused.
      seen.push({ path: row.path, method: row.method, ...received });
      // A simulated trouble that yields an answer replaces the handler, which then changes nothing
      // in the world.
      return respond((await troubles.meet(row)) ?? answerTo(row, received));
    });

  addTroubleAddresses(app, troubles);
  // Report requests without a handler, so that developers notice them immediately.
  for (const [name, endpoint] of Object.entries<Endpoint>(endpoints))
    app.all(honoPath(pathOf(endpoint)), ({ req }) => {
      const message = `The mock server has no handler for ${req.method} endpoints.${name}. Add one in standin/answers/.`;
      console.error(message);
      return respond(refused(message, 501));
    });

  return {
    fetch: app.fetch,
    // Lets tests prepare data before the first request. After a `reset`, read it again: an object
    // kept from before belongs to the old world.
    get world(): World {
      return (world ??= makeWorld());
    },
    /** Restores the initial data, and removes all simulated failures. */
    reset(): void {
      // The next request or access to `world` builds a new one.
      world = undefined;
      seen = [];
      refusedTokens = 0;
      troubles.end();
    },
    fail: troubles.fail,
    hang: troubles.hang,
    slow: troubles.slow,
    reply: troubles.reply,
    /** Rejects all tokens that were issued until now. The app can request new ones. */
    expireTokens(): void {
      // Moves the limit up to the newest token. Refresh tokens still work, since `whoSignsIn`
      // doesn't compare them with this limit.
      refusedTokens = lastIssued();
    },
    /** Returns the requests that an endpoint has received, oldest first. */
    requests(endpoint: Endpoint, method?: Method): readonly SeenRequest[] {
      // Recorded paths are templates with braces, so one call finds the requests for all members
      // and ids. The actual values are in `params`.
      const path = pathOf(endpoint);
      return seen.filter((one) => one.path === path && (!method || one.method === method));
    },
  };
}

export type LocalCloud = ReturnType<typeof createLocalCloud>;
