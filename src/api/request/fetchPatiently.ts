import { wait } from '#host/wait.ts';
import { namedLogger } from '#telemetry/logger.ts';

const log = namedLogger('appHttpClient');
const BUSY = 503;
const BUSY_WAITS = [500, 750, 1125];

interface PatientRequest extends RequestInit {
  readonly signal: AbortSignal;
  /** For the log: an address may hold tokens and e-mail addresses. */
  readonly name: string;
  /** Called for each sign of the server. */
  readonly heard?: (() => void) | undefined;
}

/** Sends up to three times more while the server says that it is busy. */
export async function fetchPatiently(
  address: string,
  { name, heard, ...request }: PatientRequest,
): Promise<Response> {
  let response = await fetch(address, request);
  for (const [attempt, delay] of BUSY_WAITS.entries()) {
    heard?.();
    if (response.status !== BUSY) break;
    await wait(delay, request.signal);
    log.warn(`RETRY(${attempt}): ${name}`);
    response = await fetch(address, request);
  }
  return response;
}
