/*
 * Checks what startErrorReports hands to a fake service that only collects its input in arrays.
 * Errors, log lines and spans arrive through channels shared by the whole module, so one reported
 * before the start is still delivered, with the scope of that moment.
 */
import { expect, test, vi } from 'vitest';
import { trackedEvents } from '../analytics.ts';
import { reportCaughtError, setErrorScope } from '../errorReports.ts';
import type { ErrorReport } from '../outside/services.ts';
import type { RemoteLogLine } from '../remoteLog.ts';
import { sendRemoteLog } from '../remoteLog.ts';
import { startSpan } from '../spans.ts';
import { startErrorReports } from './startErrorReports.ts';

test('startErrorReports sends errors with their scope, except known network and disk errors', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  setErrorScope({ tags: {}, user: null });
  const reports: ErrorReport[] = [];
  const lines: RemoteLogLine[] = [];
  const events: unknown[] = [];
  const stop = trackedEvents.open(({ event }) => events.push(event));
  reportCaughtError(new Error('before the start'));
  startErrorReports(
    { capture: (report) => reports.push(report), log: (line) => lines.push(line), trace: () => {} },
    () => 'qa',
  );
  setErrorScope({ tags: { os: 'android' }, user: { id: 'alex' } });
  // Dropped, because it contains "request timed out". The next error has just one of the two
  // strings in its row, so it is sent.
  reportCaughtError(new Error('The request timed out.'));
  reportCaughtError(new Error('PathNotFoundException elsewhere'));
  const crash = new Error('native');
  // The crash marker is searched in the stack, not in the message.
  crash.stack = 'FATAL EXCEPTION: main';
  reportCaughtError(crash);
  // The line's own os wins over the one of the device, because own attributes are spread last.
  sendRemoteLog('[HealthKit] weightSync', { os: 'watch', weight: 70 });
  stop();

  expect(reports).toMatchObject([
    { error: 'Error: before the start', environment: 'qa', userId: undefined },
    { error: 'Error: PathNotFoundException elsewhere', tags: { os: 'android' }, userId: 'alex' },
    { error: 'Error: native' },
  ]);
  expect(events).toEqual(['applicationCrashed']);
  expect(lines).toMatchObject([
    { level: 'info', attributes: { userId: 'alex', platform: 'mobile', os: 'watch', weight: 70 } },
  ]);
});

test('startErrorReports masks email addresses and tokens', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // 0 is below the share of 0.002, so the span is sent.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const sent: object[] = [];
  const send = (one: object): void => void sent.push(one);
  startErrorReports({ capture: send, log: send, trace: send }, () => 'qa');
  const secret = 'alex.s+1@wexal.test eyJhbGciOiJI.eyJzdWIiOiJh.c2lnbmF0dXJl';
  reportCaughtError(new Error(`Not a number: ${secret}`));
  sendRemoteLog(`Synced ${secret}`, { why: secret });
  startSpan('loadAppData')();
  expect(sent).toMatchObject([
    { error: 'Error: Not a number: *** ***' },
    { message: 'Synced *** ***', attributes: { why: '*** ***' } },
    { name: 'loadAppData' },
  ]);
  // The match above ignores other fields. This search also covers the stack, which usually repeats
  // the message.
  expect(JSON.stringify(sent)).not.toMatch(/wexal\.test|eyJ/);
});
