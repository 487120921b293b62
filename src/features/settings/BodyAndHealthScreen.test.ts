/*
 * Checks the body and health form: its validation, a failed save and a save that is cancelled. The
 * tests edit fields by their labels, save, and compare the result with the member in the mock
 * database.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { change } from '#models/kernel/record.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

async function openBody() {
  const app = await renderScreen('bodyAndHealth', {}, { as: 'active-member' });
  const set = async (field: string, value: string | number) =>
    fireEvent.change(await screen.findByLabelText(field), { target: { value } });
  return { app, set };
}

// A row names just the fields to change; the others keep the member's values. Two zeros have a
// message of their own.
test.each([
  { height: 0, weight: 0, problem: 'Height and Weight cannot be zero.' },
  { height: 0, problem: 'Height cannot be zero.' },
  { weight: 0, problem: 'Weight cannot be zero.' },
  { born: '2015-01-01', problem: 'You must be 15 years or older to use Wexal.' },
])('BodyAndHealthScreen shows $problem', async ({ height, weight, born, problem }) => {
  const { app, set } = await openBody();
  if (height !== undefined) await set('Height', height);
  if (weight !== undefined) await set('Weight', weight);
  if (born !== undefined) await set('Date of Birth', born);
  await app.tap('Save');
  await app.see(problem);
  // An invalid value must stop the save before anything is sent.
  expect(app.server.requests(endpoints.user, 'patch')).toEqual([]);
});

test('BodyAndHealthScreen keeps the changes when a save fails, and saves them on the next attempt', async () => {
  const { app, set } = await openBody();
  await set('Date of Birth', '1990-01-01');
  // This option is already selected, so the tap clears it, and 'preferNotToSay' is expected below.
  await app.tap('Female');
  const member = app.server.db.members.get('active-member')!;
  // The page still holds the old weight. Finding 151 at the end shows that a save doesn't
  // overwrite values that the member left alone.
  member.userInfo = change(member.userInfo, { weightPounds: 151 }); // changed on another phone
  // Fails a single patch; reading the user still works, and so does the second save.
  app.server.fail(endpoints.user, 500, 1, 'patch');
  await app.tap('Save');
  await app.see('Could not update profile');
  await app.tap('Save');
  // A successful save closes the page. No other page lies beneath it, so 'notFound' appears.
  await app.seePage('notFound');
  expect(member.userInfo).toMatchObject({
    dateOfBirth: '1990-01-01',
    gender: 'preferNotToSay',
    weightPounds: 151,
  });
});

test('BodyAndHealthScreen cancels a pending save when the member goes back', async () => {
  const { app } = await openBody();
  await app.tap('Male');
  app.server.hang(endpoints.user);
  await app.tap('Save');
  await screen.findByRole('progressbar');
  // Going back during a save cancels it and leaves the page open, which is why Save can be tapped
  // again.
  app.back();
  app.server.reset();
  await app.tap('Save');
  await app.seePage('notFound');
  expect(app.server.db.members.get('active-member')!.userInfo.gender).toBe('male');
});
