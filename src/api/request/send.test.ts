import type { DetachedWindowAPI } from 'happy-dom';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { ApiRequest } from '#models/api/messages.ts';
import { endpoints } from '../endpoints.ts';
import { send } from './send.ts';

const page = '<!DOCTYPE html><title>Access denied</title>';
const sendOnce = (request: ApiRequest) =>
  send(request, new Headers(), new AbortController().signal);

test.each([
  ['a login page', 'lost', 200, '<html>Welcome!</html>'],
  ['a page with status 404', 'lost', 404, page],
  ['a page after a comment', 'lost', 407, `<!-- filter -->\n<HTML lang="en">`],
  ['a page with a server error', 'received', 502, page],
  ['an error with a page in JSON', 'received', 404, '{"message":"<html>"}'],
  ['plain text', 'received', 200, "We've just sent you an email."],
])('send treats %s as %s', async (_what, outcome, status, body) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status }));
  const { statusCode, isLocal } = await sendOnce({ method: 'get', endpoint: endpoints.goals });
  expect(isLocal ? 'lost' : 'received').toBe(outcome);
  expect(statusCode).toBe(isLocal ? 400 : status);
});

test('send follows redirects of reads, and treats a redirected write as lost', async () => {
  const server = createServer((request, response) => {
    const isMoved = request.url === '/moved';
    response.writeHead(isMoved ? 200 : 302, isMoved ? {} : { Location: '/moved' });
    response.end('[]');
  });
  await new Promise<void>((ready) => server.listen(0, ready));
  onTestFinished(() => void server.close());
  const { port } = server.address() as AddressInfo;
  const { happyDOM } = window as unknown as { readonly happyDOM: DetachedWindowAPI };
  happyDOM.setURL(`http://localhost:${port}`);
  const [read, write] = await Promise.all([
    sendOnce({ method: 'get', endpoint: endpoints.userWorkouts }),
    sendOnce({ method: 'post', endpoint: endpoints.userWorkouts }),
  ]);
  expect(read).toMatchObject({ statusCode: 200, body: [] });
  expect(write).toMatchObject({ statusCode: 400, isLocal: true });
});
