import type { ApiRequest } from '#models/api/messages.ts';

const DEFAULT_TIMEOUT_SECONDS = 30;
const SLOWEST_BYTES_PER_SECOND = 5_000;

export type RequestBody = string | FormData | undefined;

function sizeOf(body: RequestBody): number {
  if (body === undefined) return 0; // most requests have no body, and a Blob takes time to create
  const parts = body instanceof FormData ? [...body.values()] : [body];
  return new Blob(parts).size;
}

/**
 * Starts the timeout of a request. The returned signal aborts together with `signal`, or when the
 * server has been silent for too long. Call `reset` whenever the server sends something. Large
 * bodies get more time, because browsers don't report the progress of an upload.
 */
export function startTimeout(
  body: RequestBody,
  signal: AbortSignal,
  { timeoutSeconds = DEFAULT_TIMEOUT_SECONDS }: Pick<ApiRequest, 'timeoutSeconds'> = {},
) {
  const silence = new AbortController();
  const seconds = timeoutSeconds + Math.floor(sizeOf(body) / SLOWEST_BYTES_PER_SECOND);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stop = (): void => clearTimeout(timer);
  const reset = (): void => {
    stop();
    timer = setTimeout(
      () => silence.abort(new Error(`No data received for ${seconds} s`)),
      seconds * 1_000,
    );
  };
  reset();
  return { signal: AbortSignal.any([signal, silence.signal]), reset, stop };
}
