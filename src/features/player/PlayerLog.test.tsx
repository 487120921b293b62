/*
 * Clicks the log button with a fake native host and checks what the member sees and whether a file
 * is shared. The rows cover a collected file, a host that returns no file and a host that fails,
 * which differ in their messages.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { expect, test, vi } from 'vitest';
import type { NativeHost } from '#host/channel.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { PlayerLog } from './PlayerLog.tsx';
import { createTimelinePlayer } from './video/TimelinePlayer.ts';

test.each([
  { collected: async () => '/log.zip', message: undefined, isShared: true },
  { collected: async () => null, message: 'Failed to collect logs', isShared: false },
  {
    // A function, so that the rejected promise is created only when the host is called.
    collected: () => Promise.reject(new Error('no room')),
    message: 'Failed to collect or share logs',
    isShared: false,
  },
])(
  'PlayerLog shares the logs: $isShared, error message: $message',
  async ({ collected, message, isShared }) => {
    // Without this flag the component renders no button.
    const featureFlagOverrides = new Map([['mobile_player_log', true]] as const);
    appStore.replaceState(newAppState({ featureFlagOverrides }));
    // Only the collecting call gets an answer from the row. Other calls, such as switching the
    // logging on, resolve to undefined.
    const call = vi.fn<NativeHost['call']>(async (_channel, method) =>
      method === 'collectLogs' ? collected() : undefined,
    );
    vi.stubGlobal('wexalHost', { call });
    render(<PlayerLog player={createTimelinePlayer()} />);
    await userEvent.click(screen.getByRole('button'));
    // Sharing is recognised by the host method `file`.
    const shared = () => call.mock.calls.filter(([, method]) => method === 'file');
    // Sharing and the message follow asynchronously after the click, so both are checked until
    // they hold.
    await waitFor(() => {
      expect(screen.queryByRole('alert')?.textContent).toBe(message);
      expect(shared()).toHaveLength(isShared ? 1 : 0);
    });
  },
);
