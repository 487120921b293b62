import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { joinedProgram } from '../../../mock-server/data/members/past.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('leaveProgram doesn’t end a program that the member has joined on another phone in the meantime', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Utility Menu');
  await app.tap('Leave Program');
  await app.see('Are you sure?');
  const member = app.server.db.members.get('active-member')!;
  const other = joinedProgram('the-minimalist', 0);
  const ended = member.enrollments.map((one) => ({ ...one, status: 'ended' as const }));
  member.enrollments = [...ended, other];
  await app.tap('Leave Program');
  await app.see('Could not leave program. Please try again.');
  expect(member.enrollments.at(-1)).toEqual(other);
});

test('leaveProgram succeeds even if the response is lost', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'active-member' });
  app.server.lose(endpoints.programSubscriptionCurrent, 'delete', 502);
  await app.tap('Utility Menu');
  await app.tap('Leave Program');
  await app.tap('Leave Program');
  expect(await app.control('JOIN PROGRAM')).toBeVisible();
});
