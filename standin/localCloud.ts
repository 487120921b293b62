import { Hono } from 'hono';
import { basePaths } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { accountAnswers } from './answers/account.ts';
import type { Answer, AnswerRow } from './answers/row.ts';
import { readToken } from './tokens.ts';
import type { Member } from './worlds/world.ts';
import { sampleWorld } from './worlds/world.ts';

const rows: readonly AnswerRow[] = [...accountAnswers];

/** What a test makes an endpoint do. */
interface Trouble {
  readonly endpoint: Endpoint;
  readonly answer: Answer | 'none';
  times: number;
}

async function readBody(request: Request): Promise<Json> {
  const text = await request.text();
  try {
    return parseJson(text);
  } catch {
    return text;
  }
}

const respond = ({ status = 200, body = {}, headers = {} }: Answer): Response =>
  new Response(formatJson(body), {
    status,
    headers: { 'Content-Type': 'application/json', ...headers },
  });

/** Answers every endpoint of the catalogue as the real cloud would, from a world of its own. */
export function createLocalCloud() {
  let world = sampleWorld();
  let troubles: Trouble[] = [];
  const app = new Hono().basePath('/cloud');

  function signedIn(request: Request): Member | undefined {
    const claims = readToken(request.headers.get('Authorization')?.replace('Bearer ', '') ?? '');
    return claims && world.members.get(claims.sub);
  }

  function troubleWith(endpoint: Endpoint): Trouble | undefined {
    const trouble = troubles.find((one) => one.endpoint === endpoint && one.times > 0);
    if (trouble) trouble.times -= 1;
    return trouble;
  }

  for (const { endpoint, method, answer } of rows) {
    const path = `/${endpoint.service}${basePaths[endpoint.service]}${endpoint.path}`;
    app.on(method.toUpperCase(), path.replace(/\{(\w+)\}/g, ':$1'), async (context) => {
      const trouble = troubleWith(endpoint);
      if (trouble?.answer === 'none') return new Promise<Response>(() => {});
      if (trouble) return respond(trouble.answer);
      const request = context.req.raw;
      const member = signedIn(request);
      if (!member && !endpoint.noAuth)
        return respond({ status: 401, body: { message: 'Unauthorized' } });
      return respond(
        answer({
          world,
          member: member!,
          params: context.req.param() as Record<string, string>,
          query: new URL(request.url).searchParams,
          headers: request.headers,
          body: await readBody(request),
        }),
      );
    });
  }

  return {
    fetch: app.fetch,
    get world() {
      return world;
    },
    /** Begins anew, as it was when the cloud was made. */
    reset(): void {
      world = sampleWorld();
      troubles = [];
    },
    /** Lets the endpoint's next requests fail. */
    fail(endpoint: Endpoint, status = 500, times = 1): void {
      troubles.push({ endpoint, answer: { status, body: { message: 'Failed as asked' } }, times });
    },
    /** Lets the endpoint's next request hang. */
    hang(endpoint: Endpoint): void {
      troubles.push({ endpoint, answer: 'none', times: 1 });
    },
  };
}

export type LocalCloud = ReturnType<typeof createLocalCloud>;
