/*
 * Sends a query that the mock shop can't answer, and checks both effects of the error: the failed
 * response and the line in the log.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { LogLine } from '#telemetry/logger.ts';
import { readLog } from '#telemetry/logger.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { storefrontGraphQLRequest } from './storefront.ts';

test('storefrontGraphQLRequest fails and logs the reason if the shop reports an error with the status 200', async () => {
  vi.stubGlobal('fetch', mockFetch(createMockServer()));
  const read = vi.fn<(line: LogLine) => void>();
  onTestFinished(readLog(read));
  const response = await storefrontGraphQLRequest('{ shop { name } }', 'search');
  // The shop's own status is 200; this 404 comes from the local response that replaces it.
  expect(response.statusCode).toBe(404);
  const message = 'search: The query contains neither article, articles nor search';
  expect(read).toHaveBeenCalledWith(expect.objectContaining({ logger: 'GraphQL', message }));
});
