import type { Hono } from 'hono';
import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import type { MockHandler, MockResponse } from './handlers/row.ts';
import { errorResponse, pathOf } from './handlers/row.ts';

type Target = Endpoint | 'everything';

interface Trouble {
  readonly target: Target;
  readonly method: Method | undefined;
  /** Number of requests that it will still affect. */
  times: number;
  /** Resolves when the server may respond. */
  readonly delay?: () => Promise<unknown>;
  readonly answer?: MockResponse;
}

const forEver = new Promise<never>(() => {});
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * Simulates failures and delays. Several failures of an endpoint apply in the order in which they
 * were added. A request can be delayed and fail.
 */
export function createFaults() {
  let troubles: Trouble[] = [];
  const add = (trouble: Trouble): void => void troubles.push(trouble);

  return {
    /** Makes the next requests to the endpoint fail. */
    fail: (target: Target, status = 500, times = 1, method?: Method): void =>
      add({ target, method, times, answer: errorResponse('Simulated failure', status) }),
    /** Makes the next requests to the endpoint hang. */
    hang: (target: Target, times = 1, method?: Method): void =>
      add({ target, method, times, delay: () => forEver }),
    /** Delays the next request to the endpoint until the returned function is called. */
    hold: (target: Target, method?: Method): (() => void) => {
      let release = () => {};
      const released = new Promise<void>((resolve) => (release = resolve));
      add({ target, method, times: 1, delay: () => released });
      return release;
    },
    /** Delays all following requests to the endpoint. */
    slow: (target: Target, milliseconds: number, times = Infinity, method?: Method): void =>
      add({ target, method, times, delay: () => wait(milliseconds) }),
    /** Makes the endpoint return this response, such as an empty list or an invalid body. */
    reply: (target: Target, answer: MockResponse, times = 1, method?: Method): void =>
      add({ target, method, times, answer }),
    end: (): void => {
      troubles = [];
    },
    /** Waits for the simulated delay, and returns the simulated response if there is one. */
    meet: async ({ path, method }: MockHandler): Promise<MockResponse | undefined> => {
      const met = troubles.filter(
        (one) =>
          one.times > 0 &&
          (one.target === 'everything' || pathOf(one.target) === path) &&
          (one.method === undefined || one.method === method),
      );
      const slow = met.find((one) => one.delay);
      const failure = met.find((one) => one.answer);
      if (slow) slow.times -= 1;
      if (failure) failure.times -= 1;
      await slow?.delay?.();
      return failure?.answer;
    },
  };
}

type Troubles = ReturnType<typeof createFaults>;

/** Adds URLs for developers: `curl -X POST localhost:5173/cloud/trouble/fail/streaks/503`. */
export function addFaultRoutes(app: Hono, troubles: Troubles): void {
  app.post('/trouble/end', (context) => {
    troubles.end();
    return context.text('All simulated failures removed.\n');
  });
  app.post('/trouble/:kind/:name/:value?', (context) => {
    const { kind, name, value } = context.req.param();
    const text = (line: string, status: 200 | 404 = 200) => context.text(`${line}\n`, status);
    const target = name === 'everything' ? name : endpoints[name as keyof typeof endpoints];
    if (target === undefined) return text(`Unknown endpoint "${name}".`, 404);
    if (kind === 'fail') troubles.fail(target, Number(value ?? 500), Infinity);
    else if (kind === 'slow') troubles.slow(target, Number(value ?? 3_000));
    else if (kind === 'hang') troubles.hang(target, Infinity);
    else return text('Unknown failure. Use fail, slow or hang.', 404);
    return text(`${name}: ${kind}. To remove it, send a POST to /cloud/trouble/end.`);
  });
}
