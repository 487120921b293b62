import { expect, test } from 'vitest';
import { joinedProgram } from '../../../standin/worlds/members/past.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('leaveProgram doesn’t end a program that the member has joined on another phone in the meantime', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await openScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Utility Menu');
  await app.tap('Leave Program');
  await app.see('Are you sure?');
  const member = app.cloud.world.members.get('active-member')!;
  const other = joinedProgram('the-minimalist', 0);
  const ended = member.enrollments.map((one) => ({ ...one, status: 'ended' as const }));
  member.enrollments = [...ended, other];
  await app.tap('Leave Program');
  await app.see('Could not leave program. Please try again.');
  expect(member.enrollments.at(-1)).toEqual(other);
});
