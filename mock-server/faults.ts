import type { Hono } from 'hono';
import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import type { MockHandler, MockResponse } from './handlers/handler.ts';
import { errorResponse, pathOf } from './handlers/handler.ts';

type Target = Endpoint | 'everything';

interface Fault {
  readonly target: Target;
  readonly method: Method | undefined;
  /** Number of requests that it will still affect. */
  times: number;
  /** Resolves when the server may respond. */
  readonly delay?: () => Promise<unknown>;
  readonly response?: MockResponse;
  /** True if the server carries out the request, and only its response is replaced. */
  readonly isLost?: boolean;
}

const never = new Promise<never>(() => {});
const sleep = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
const gatewayPage = { type: 'text/html', content: '<html>The server did not respond</html>' };

/**
 * Simulates failures and delays. Several failures of an endpoint apply in the order in which they
 * were added. A request can be delayed and fail.
 */
export function createFaults() {
  let faults: Fault[] = [];
  const add = (fault: Fault): void => void faults.push(fault);

  return {
    /** Makes the next requests to the endpoint fail. */
    fail: (target: Target, status = 500, times = 1, method?: Method): void =>
      add({ target, method, times, response: errorResponse('Simulated failure', status) }),
    /**
     * Carries out the next request, but loses its response: a gateway responds instead. The app
     * repeats some requests after a status of 500 or more.
     */
    lose: (target: Target, method?: Method, status = 200): void =>
      add({ target, method, times: 1, response: { status, file: gatewayPage }, isLost: true }),
    /** Makes the next requests to the endpoint hang. */
    hang: (target: Target, times = 1, method?: Method): void =>
      add({ target, method, times, delay: () => never }),
    /** Delays the next request to the endpoint until the returned function is called. */
    hold: (target: Target, method?: Method): (() => void) => {
      let release = () => {};
      const released = new Promise<void>((resolve) => (release = resolve));
      add({ target, method, times: 1, delay: () => released });
      return release;
    },
    /** Delays all following requests to the endpoint. */
    slow: (target: Target, milliseconds: number, times = Infinity, method?: Method): void =>
      add({ target, method, times, delay: () => sleep(milliseconds) }),
    /** Makes the endpoint return this response, such as an empty list or an invalid body. */
    reply: (target: Target, response: MockResponse, times = 1, method?: Method): void =>
      add({ target, method, times, response }),
    clear: (): void => {
      faults = [];
    },
    /** Waits for the simulated delay, and returns the simulated response or that of the handler. */
    apply: async (
      { path, method }: MockHandler,
      respond: () => MockResponse,
    ): Promise<MockResponse> => {
      const matching = faults.filter(
        (fault) =>
          fault.times > 0 &&
          (fault.target === 'everything' || pathOf(fault.target) === path) &&
          (fault.method === undefined || fault.method === method),
      );
      const slow = matching.find((fault) => fault.delay);
      const failure = matching.find((fault) => fault.response);
      if (slow) slow.times -= 1;
      if (failure) failure.times -= 1;
      await slow?.delay?.();
      if (failure?.isLost) respond();
      return failure?.response ?? respond();
    },
  };
}

type Faults = ReturnType<typeof createFaults>;

/** Adds URLs for developers: `curl -X POST localhost:5173/cloud/trouble/fail/streaks/503`. */
export function addFaultRoutes(app: Hono, faults: Faults): void {
  app.post('/trouble/end', (context) => {
    faults.clear();
    return context.text('All simulated failures removed.\n');
  });
  app.post('/trouble/:kind/:name/:value?', (context) => {
    const { kind, name, value } = context.req.param();
    const text = (line: string, status: 200 | 404 = 200) => context.text(`${line}\n`, status);
    const target = name === 'everything' ? name : endpoints[name as keyof typeof endpoints];
    if (target === undefined) return text(`Unknown endpoint "${name}".`, 404);
    if (kind === 'fail') faults.fail(target, Number(value ?? 500), Infinity);
    else if (kind === 'slow') faults.slow(target, Number(value ?? 3_000));
    else if (kind === 'hang') faults.hang(target, Infinity);
    else return text('Unknown failure. Use fail, slow or hang.', 404);
    return text(`${name}: ${kind}. To remove it, send a POST to /cloud/trouble/end.`);
  });
}
