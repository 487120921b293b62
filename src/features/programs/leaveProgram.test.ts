/*
 * Tests leaving a program from its details page against the mock server, in two awkward cases: the
 * enrollment has changed elsewhere, and the answer to the deletion gets lost. Both tests start at
 * the open confirmation dialog, which `startLeaving` prepares.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { joinedProgram } from '../../../mock-server/data/members/past.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

async function startLeaving() {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Utility Menu');
  await app.tap('Leave Program');
  await app.see('Are you sure?');
  return app;
}

test('leaveProgram doesn’t end a program that the member has joined on another phone in the meantime', async () => {
  const app = await startLeaving();
  const member = app.server.db.members.get('active-member')!;
  const other = joinedProgram('the-minimalist', 0);
  // The page still shows the old enrollment as current, while the server has already ended it and
  // started another.
  const ended = member.enrollments.map((one) => ({ ...one, status: 'ended' as const }));
  member.enrollments = [...ended, other];
  // Leaving begins by loading the enrollment. With a 500, nothing may be deleted and the member
  // sees an error.
  app.server.fail(endpoints.programEnrollmentCurrent, 500);
  await app.tap('Leave Program');
  await app.see('Could not leave program. Please try again.');
  await app.tap('OK');
  await app.tap('Utility Menu');
  await app.tap('Leave Program');
  // The first tap is on the menu item, this one on the dialog's button.
  await app.tap('Leave Program');
  expect(await app.control('JOIN PROGRAM')).toBeVisible();
  // The other program is unchanged, so the second attempt didn't delete it either.
  expect(member.enrollments.at(-1)).toEqual(other);
});

test('leaveProgram succeeds even if the response is lost', async () => {
  const app = await startLeaving();
  app.server.lose(endpoints.programSubscriptionCurrent, 'delete', 502);
  await app.tap('Leave Program');
  expect(await app.control('JOIN PROGRAM')).toBeVisible();
});
