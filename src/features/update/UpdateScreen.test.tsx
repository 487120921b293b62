import { render, screen } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { expect, test, vi } from 'vitest';
import { playPhone } from '../../../standin/phone/playPhone.ts';
import { UpdateScreen } from './UpdateScreen.tsx';

test('UpdateScreen opens the app store on a phone', async () => {
  vi.stubGlobal('wexalHost', playPhone([]));
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  render(<UpdateScreen />);
  await userEvent.click(screen.getByRole('button', { name: 'Update' }));
  expect(open.mock.calls[0]![0]).toMatch(/\/store\/apps\/details\?id=com\.wexal\.companion$/);
});
