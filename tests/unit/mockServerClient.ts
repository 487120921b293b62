import { endpoints } from '#api/endpoints.ts';
import { buildRequestUrl } from '#api/request/requestUrl.ts';
import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson, parseJson, textAt } from '#models/kernel/json.ts';
import { SAMPLE_PASSWORD } from '../../mock-server/data/members/newMember.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';

async function bodyOf(response: Response): Promise<Json> {
  const content = await response.text();
  const isJson = response.headers.get('Content-Type') === 'application/json';
  return isJson && content !== '' ? parseJson(content) : null;
}

function contentOf({ method, body, files }: ApiRequest): string | FormData | null {
  if (method === 'get') return null;
  if (!files) return body === undefined ? null : formatJson(body);
  const form = new FormData();
  for (const [field, file] of Object.entries(files)) form.append(field, file);
  return form;
}

async function send(server: MockServer, request: ApiRequest): Promise<ApiResponse> {
  const response = await server.fetch(
    new Request(buildRequestUrl(request), {
      method: request.method.toUpperCase(),
      headers: { ...request.headers },
      body: contentOf(request),
    }),
  );
  const headers = Object.fromEntries(
    Array.from(response.headers, ([name, value]) => [name.toLowerCase(), value]),
  );
  return { statusCode: response.status, body: await bodyOf(response), headers };
}

/**
 * Signs in to the mock server, and returns a function that sends requests as this member. Unlike
 * the app, it doesn't retry them.
 */
export async function requestAs(server: MockServer, memberId: string) {
  const body = { username: `${memberId}@wexal.test`, password: SAMPLE_PASSWORD };
  const session = await send(server, { method: 'post', endpoint: endpoints.token, body });
  const Authorization = `Bearer ${textAt(session.body, 'id_token')}`;
  return ({ headers, params, ...request }: ApiRequest): Promise<ApiResponse> =>
    send(server, {
      ...request,
      params: { userId: memberId, ...params },
      headers: { Authorization, ...headers },
    });
}
