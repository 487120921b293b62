import type { ApiRequest } from '#models/api/messages.ts';

const DEFAULT_TIMEOUT_SECONDS = 30;
const SLOWEST_BYTES_PER_SECOND = 5_000;

export type RequestBody = string | FormData | undefined;

function sizeOf(body: RequestBody): number {
  const parts = body instanceof FormData ? [...body.values()] : [body ?? ''];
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
  const controller = new AbortController();
  const seconds = timeoutSeconds + Math.floor(sizeOf(body) / SLOWEST_BYTES_PER_SECOND);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const abort = (): void => controller.abort(signal.reason);
  const reset = (): void => {
    clearTimeout(timer);
    timer = setTimeout(
      () => controller.abort(new Error(`No data received for ${seconds} s`)),
      seconds * 1_000,
    );
  };
  const stop = (): void => {
    clearTimeout(timer);
    signal.removeEventListener('abort', abort);
  };
  reset();
  signal.addEventListener('abort', abort);
  if (signal.aborted) abort();
  return { signal: controller.signal, reset, stop };
}
