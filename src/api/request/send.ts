import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { buildRequestUrl } from './requestUrl.ts';
import { wait } from './wait.ts';

const log = namedLogger('appHttpClient');
const BUSY = 503;
const BUSY_WAITS = [500, 750, 1125];

/** An answer that the app gives itself, since no server did. */
export const localAnswer = (statusCode: number, body: Json): ApiResponse => ({
  statusCode,
  body,
  headers: {},
  isLocal: true,
});

/** How a request is named in logs: its address may hold tokens and members' e-mail addresses. */
export const requestName = ({ method, endpoint }: ApiRequest): string =>
  `${method.toUpperCase()} ${endpoint.path}`;

function bodyOf({ method, body, files }: ApiRequest): string | FormData | undefined {
  if (method === 'get' || method === 'delete') return undefined;
  if (!files) return formatJson(body ?? null);
  const form = new FormData();
  for (const [field, file] of Object.entries(files)) form.append(field, file);
  form.append('contentType', 'image/jpeg');
  return form;
}

async function readBody(response: Response): Promise<Json> {
  const text = await response.text();
  if (text === '') return {};
  try {
    return parseJson(text);
  } catch {
    return text;
  }
}

/** Sends a request once, and up to three times more while the server says that it is busy. */
export async function send(
  request: ApiRequest,
  headers: Readonly<Record<string, string>>,
  signal: AbortSignal,
): Promise<ApiResponse> {
  const body = bodyOf(request);
  // Of a form the browser itself names the content type, with its boundary.
  const contentType = body instanceof FormData ? {} : { 'Content-Type': 'application/json' };
  const init: RequestInit = {
    method: request.method.toUpperCase(),
    headers: { ...headers, ...contentType },
    signal,
    ...(body !== undefined && { body }),
  };
  const url = buildRequestUrl(request);
  let response: Response;
  try {
    response = await fetch(url, init);
    for (const [attempt, delay] of BUSY_WAITS.entries()) {
      if (response.status !== BUSY) break;
      await wait(delay, signal);
      log.warn(`RETRY(${attempt}): ${requestName(request)}`);
      response = await fetch(url, init);
    }
  } catch (error) {
    return localAnswer(400, { message: String(error) });
  }
  return {
    statusCode: response.status,
    body: await readBody(response),
    headers: Object.fromEntries(response.headers),
  };
}
