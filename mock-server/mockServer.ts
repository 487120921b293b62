/*
 * Runs the mock API as a Hono app in memory. A request is read by `receive`, recorded, checked and
 * answered by `respondTo` within the simulated faults, and turned into a `Response` by `respond`.
 * Each server has its own database, record of requests and token limit, which `reset` restores
 * together. Routes are used in the order of their registration: handlers first, then the fault
 * routes, and finally a 501 reply for endpoints that have no handler.
 */
import type { Context } from 'hono';
import { Hono } from 'hono';
import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import { DeserializationFailure } from '#models/kernel/failures.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import type { MockDatabase } from './data/database.ts';
import { createSampleDatabase } from './data/database.ts';
import { addFaultRoutes, createFaults } from './faults.ts';
import type { MockHandler, MockRequest, MockResponse } from './handlers/handler.ts';
import { errorResponse, notFound, pathOf } from './handlers/handler.ts';
import { mayRead } from './handlers/privacy.ts';
import { handlers } from './handlers/table.ts';
import { lastIssued, readToken } from './tokens.ts';

/** A received request, which tests can inspect. */
interface ReceivedRequest extends RequestContent {
  /**
   * The pattern of the handler, like "/programs/{programId}", rather than the requested path. The
   * actual values are in `params`.
   */
  readonly path: string;
  readonly method: string;
}

/**
 * Turns "/programs/{programId}" into "/programs/:programId", the syntax of Hono.
 */
const honoPath = (path: string): string => path.replace(/\{(\w+)\}/g, ':$1');

/**
 * Sorts "/programs/promoted" before "/programs/{programId}", because the first matching path is
 * used.
 */
const byPath = (a: MockHandler, b: MockHandler): number =>
  a.path.replaceAll('{', '~') < b.path.replaceAll('{', '~') ? -1 : 1;

type RequestContent = Pick<
  MockRequest,
  'params' | 'query' | 'headers' | 'origin' | 'body' | 'files'
>;

async function readBody(request: Request): Promise<Pick<MockRequest, 'body' | 'files'>> {
  if (request.headers.get('Content-Type')?.startsWith('multipart/')) {
    const form = [...(await request.formData())];
    const files = form.filter((entry): entry is [string, File] => typeof entry[1] !== 'string');
    const texts = form.filter((entry): entry is [string, string] => typeof entry[1] === 'string');
    // If several text fields share a name, the last one wins. The same applies to files.
    return { body: Object.fromEntries(texts), files: new Map(files) };
  }
  const text = await request.text();
  let body: Json;
  try {
    body = text === '' ? {} : parseJson(text);
  } catch {
    // Text that isn't JSON is kept as it is, so that the handler can decide what to do with it.
    body = text;
  }
  return { body, files: new Map() };
}

async function receive({ req }: Context): Promise<RequestContent> {
  const { searchParams: query, origin } = new URL(req.url);
  const { headers } = req.raw;
  const params = req.param() as Record<string, string>;
  return { params, query, headers, origin, ...(await readBody(req.raw)) };
}

function respond({ status = 200, body = {}, file, headers }: MockResponse): Response {
  const defaultHeaders = {
    date: new Date().toUTCString(),
    'Cache-Control': 'no-store',
    'Content-Type': file?.type ?? 'application/json',
  };
  // A `Response` with status 204 must not have a body, not even an empty string, or its
  // constructor throws.
  const content = status === 204 ? null : (file?.content ?? formatJson(body));
  return new Response(content, { status, headers: { ...defaultHeaders, ...headers } });
}

/** Creates a mock server with its own data. It responds to all endpoints like the real server. */
export function createMockServer(createDatabase: () => MockDatabase = createSampleDatabase) {
  // Created on first use, by a request or the `db` getter, whichever comes first.
  let db: MockDatabase | undefined;
  let receivedRequests: ReceivedRequest[] = [];
  // Session tokens are numbered by `jti`. Those up to this number are rejected: if it is 7, token
  // 7 fails and token 8 passes.
  let lastRejectedToken = 0;
  const faults = createFaults();
  const app = new Hono().basePath('/cloud');

  /** Returns the member to whom the token belongs, and whether the token was rejected. */
  function findSender(headers: Headers, { members }: MockDatabase) {
    const token = headers.get('Authorization')?.replace(/^Bearer /, '');
    // A missing token is not a rejected one, so open handlers still answer.
    if (token === undefined) return { isRejected: false };
    const claims = readToken(token, 'session');
    const member = claims && claims.jti > lastRejectedToken ? members.get(claims.sub) : undefined;
    // A device token belongs to no member but isn't rejected. It therefore reaches open handlers
    // only, and `expireTokens` doesn't affect it.
    return { member, isRejected: !member && !readToken(token, 'device') };
  }

  function respondTo(handler: MockHandler, received: RequestContent): MockResponse {
    const currentDb = (db ??= createDatabase());
    const { userId } = received.params;
    const { member, isRejected } = findSender(received.headers, currentDb);
    // Other services have their own tokens.
    const isOwnService = handler.path.startsWith('/wexal/');
    if ((isOwnService && isRejected) || (!member && !handler.open))
      return errorResponse('Unauthorized', 401);
    // The owner is the member whose data is requested: the one in the path, or else the sender.
    const owner = userId === undefined ? member : currentDb.members.get(userId);
    if (!owner && !handler.open) return notFound;
    if (member && owner && owner !== member) {
      // Reading someone else's data depends on `mayRead`, while changing it needs a handler that
      // explicitly permits this.
      const isAllowed =
        handler.method === 'get' ? mayRead(member, handler, owner) : handler.changesOthers;
      if (!isAllowed) return errorResponse(`${userId} has not made this public`, 403);
    }
    try {
      // Despite the assertions, `member` and `owner` can be undefined in open handlers.
      return handler.respond({ db: currentDb, member: member!, owner: owner!, ...received });
    } catch (error) {
      // Invalid input: a record without required fields, or invalid JSON.
      if (error instanceof DeserializationFailure || error instanceof SyntaxError)
        return errorResponse(error.message);
      throw error;
    }
  }

  // These routes must precede the catch-all ones below, which would otherwise answer every
  // endpoint with a 501.
  for (const handler of handlers.toSorted(byPath))
    app.on(handler.method.toUpperCase(), honoPath(handler.path), async (context) => {
      const received = await receive(context);
      // Recorded before faults apply, so tests also see requests that fail on purpose.
      receivedRequests.push({ path: handler.path, method: handler.method, ...received });
      return respond(await faults.apply(handler, () => respondTo(handler, received)));
    });

  addFaultRoutes(app, faults);
  // Report requests without a handler, so that developers notice them immediately.
  for (const [name, endpoint] of Object.entries<Endpoint>(endpoints))
    app.all(honoPath(pathOf(endpoint)), ({ req }) => {
      const message = `The mock server has no handler for ${req.method} endpoints.${name}. Add one in mock-server/handlers/.`;
      console.error(message);
      return respond(errorResponse(message, 501));
    });

  return {
    fetch: app.fetch,
    // A getter, because `reset` discards the database. A reference that was kept from before would
    // show outdated data.
    get db(): MockDatabase {
      return (db ??= createDatabase());
    },
    /** Restores the initial data, and removes all simulated failures. */
    reset(): void {
      db = undefined;
      receivedRequests = [];
      lastRejectedToken = 0;
      faults.clear();
    },
    fail: faults.fail,
    hang: faults.hang,
    hold: faults.hold,
    lose: faults.lose,
    slow: faults.slow,
    reply: faults.reply,
    /** Rejects all tokens that were issued until now. The app can request new ones. */
    expireTokens(): void {
      lastRejectedToken = lastIssued();
    },
    /** Returns the requests that an endpoint has received, oldest first. */
    requests(endpoint: Endpoint, method?: Method): readonly ReceivedRequest[] {
      const path = pathOf(endpoint);
      return receivedRequests.filter(
        (request) => request.path === path && (!method || request.method === method),
      );
    },
  };
}

export type MockServer = ReturnType<typeof createMockServer>;
