/*
 * Checks that the update button opens the store page of the app when the phone's host object is
 * present.
 */
import { render, screen } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { expect, test, vi } from 'vitest';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { UpdateScreen } from './UpdateScreen.tsx';

test('UpdateScreen opens the app store on a phone', async () => {
  vi.stubGlobal('wexalHost', createMockHost([]));
  // Replaces the real function, so no window opens and the address can be read from the call.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  render(<UpdateScreen />);
  await userEvent.click(screen.getByRole('button', { name: 'Update' }));
  expect(open.mock.calls[0]![0]).toMatch(/\/store\/apps\/details\?id=com\.wexal\.companion$/);
});
