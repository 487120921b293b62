import { renderHook, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { useCatalogue } from './useCatalogue.ts';

test('useCatalogue loads a missing part of the catalogue once', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  const first = renderHook(() => useCatalogue('movements'));
  await waitFor(() => expect(first.result.current.value?.size).toBeGreaterThan(0));
  const second = renderHook(() => useCatalogue('movements'));
  await waitFor(() => expect(second.result.current.load.busy).toBe(false));
  expect(server.requests(endpoints.movements)).toHaveLength(1);
});
