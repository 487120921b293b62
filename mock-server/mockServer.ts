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
import { mayRead } from './handlers/privacy.ts';
import type { MockHandler, MockRequest, MockResponse } from './handlers/row.ts';
import { errorResponse, notFound, pathOf } from './handlers/row.ts';
import { rows } from './handlers/table.ts';
import { lastIssued, readToken } from './tokens.ts';

/** A received request, which tests can inspect. */
interface SeenRequest extends Received {
  readonly path: string;
  readonly method: string;
}

const honoPath = (path: string): string => path.replace(/\{(\w+)\}/g, ':$1');

/**
 * Sorts "/programs/promoted" before "/programs/{programId}", because the first matching path is
 * used.
 */
const byPath = (one: MockHandler, other: MockHandler): number =>
  one.path.replaceAll('{', '~') < other.path.replaceAll('{', '~') ? -1 : 1;

type Received = Pick<MockRequest, 'params' | 'query' | 'headers' | 'origin' | 'body' | 'files'>;

async function readBody(request: Request): Promise<Pick<MockRequest, 'body' | 'files'>> {
  if (request.headers.get('Content-Type')?.startsWith('multipart/')) {
    const form = [...(await request.formData())];
    const files = form.filter((entry): entry is [string, File] => typeof entry[1] !== 'string');
    const texts = form.filter((entry): entry is [string, string] => typeof entry[1] === 'string');
    return { body: Object.fromEntries(texts), files: new Map(files) };
  }
  const text = await request.text();
  let body: Json;
  try {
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

function respond({ status = 200, body = {}, file, headers }: MockResponse): Response {
  const usual = {
    date: new Date().toUTCString(),
    'Cache-Control': 'no-store',
    'Content-Type': file?.type ?? 'application/json',
  };
  const content = status === 204 ? null : (file?.content ?? formatJson(body));
  return new Response(content, { status, headers: { ...usual, ...headers } });
}

/** Creates a mock server with its own data. It responds to all endpoints like the real server. */
export function createMockServer(createDatabase: () => MockDatabase = createSampleDatabase) {
  let db: MockDatabase | undefined;
  let seen: SeenRequest[] = [];
  let refusedTokens = 0;
  const troubles = createFaults();
  const app = new Hono().basePath('/cloud');

  /** Returns the member to whom the token belongs, and whether the token was rejected. */
  function callerOf(headers: Headers, { members }: MockDatabase) {
    const token = headers.get('Authorization')?.replace(/^Bearer /, '');
    if (token === undefined) return { isRefused: false };
    const claims = readToken(token, 'session');
    const member = claims && claims.jti > refusedTokens ? members.get(claims.sub) : undefined;
    return { member, isRefused: !member && !readToken(token, 'device') };
  }

  function answerTo(row: MockHandler, received: Received): MockResponse {
    const now = (db ??= createDatabase());
    const { userId } = received.params;
    const { member, isRefused } = callerOf(received.headers, now);
    // Other services have their own tokens.
    const isOurs = row.path.startsWith('/wexal/');
    if ((isOurs && isRefused) || (!member && !row.open)) return errorResponse('Unauthorized', 401);
    const owner = userId === undefined ? member : now.members.get(userId);
    if (!owner && !row.open) return notFound;
    if (member && owner && owner !== member) {
      const isAllowed = row.method === 'get' ? mayRead(member, row, owner) : row.changesOthers;
      if (!isAllowed) return errorResponse(`${userId} has not made this public`, 403);
    }
    try {
      return row.answer({ db: now, member: member!, owner: owner!, ...received });
    } catch (error) {
      // Invalid input: a record without required fields, or invalid JSON.
      if (error instanceof DeserializationFailure || error instanceof SyntaxError)
        return errorResponse(error.message);
      throw error;
    }
  }

  for (const row of rows.toSorted(byPath))
    app.on(row.method.toUpperCase(), honoPath(row.path), async (context) => {
      const received = await receive(context);
      seen.push({ path: row.path, method: row.method, ...received });
      return respond((await troubles.meet(row)) ?? answerTo(row, received));
    });

  addFaultRoutes(app, troubles);
  // Report requests without a handler, so that developers notice them immediately.
  for (const [name, endpoint] of Object.entries<Endpoint>(endpoints))
    app.all(honoPath(pathOf(endpoint)), ({ req }) => {
      const message = `The mock server has no handler for ${req.method} endpoints.${name}. Add one in mock-server/handlers/.`;
      console.error(message);
      return respond(errorResponse(message, 501));
    });

  return {
    fetch: app.fetch,
    get db(): MockDatabase {
      return (db ??= createDatabase());
    },
    /** Restores the initial data, and removes all simulated failures. */
    reset(): void {
      db = undefined;
      seen = [];
      refusedTokens = 0;
      troubles.end();
    },
    fail: troubles.fail,
    hang: troubles.hang,
    hold: troubles.hold,
    slow: troubles.slow,
    reply: troubles.reply,
    /** Rejects all tokens that were issued until now. The app can request new ones. */
    expireTokens(): void {
      refusedTokens = lastIssued();
    },
    /** Returns the requests that an endpoint has received, oldest first. */
    requests(endpoint: Endpoint, method?: Method): readonly SeenRequest[] {
      const path = pathOf(endpoint);
      return seen.filter((one) => one.path === path && (!method || one.method === method));
    },
  };
}

export type MockServer = ReturnType<typeof createMockServer>;
