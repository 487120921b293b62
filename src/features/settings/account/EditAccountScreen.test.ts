/*
 * Checks how account details are validated and saved, with the test server's records standing for
 * what was really stored. The later tests let the app and the server disagree, through a lost
 * response, a change from another phone or a slow request. They rely on a save that sends only the
 * fields the member has changed.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { change } from '#models/kernel/record.ts';
import { renderScreen, waitUntil } from '../../../../tests/renderScreen.tsx';

// `field` is the visible label of the input. The single blank in the first case shows that blanks
// alone count as empty.
test.each([
  { field: 'Last', text: ' ', problem: 'Empty fields are not allowed!' },
  { field: 'Username', text: 'al', problem: /at least 3 characters/ },
  { field: 'Username', text: 'www.alex', problem: /URLs are not allowed in usernames/ },
  { field: 'Location', text: 'see alex.com', problem: /URLs are not allowed in locations/ },
])('EditAccountScreen rejects $text as $field', async ({ field, text, problem }) => {
  const app = await renderScreen('editAccount', {}, { as: 'active-member' });
  await app.fill(field, text);
  await app.tap('Save');
  await app.see(problem);
  // The problem has to be found before anything is saved, so no patch may have been sent.
  expect(app.server.requests(endpoints.user, 'patch')).toEqual([]);
});

test('EditAccountScreen remembers that a username is taken', async () => {
  const app = await renderScreen('editAccount', {}, { as: 'active-member' });
  // Takes the name of another member, so that the availability check refuses it.
  const { username } = app.server.db.members.get('veteran-member')!.userInfo;
  await app.fill('Username', username!);
  await app.tap('Save');
  await app.see('Username is already taken');
  // The blank and the exclamation mark are dropped, while capitals and the hyphen stay, so
  // `Free-As1` is saved. The error belongs to the refused name and goes once the text differs.
  await app.fill('Username', 'Free-As 1!');
  await app.dontSee('Username is already taken');
  await app.fill('Last', 'Lifter');
  await app.tap('Save');
  await app.see('Last name, username updated!');
  expect(app.server.db.members.get('active-member')!.userInfo).toMatchObject({
    lastName: 'Lifter',
    username: 'Free-As1',
  });
});

test('EditAccountScreen accepts the username of an earlier save whose response was lost', async () => {
  const app = await renderScreen('editAccount', {}, { as: 'active-member' });
  await app.fill('Username', 'iron-alex');
  // The save gets no answer, and `back` ends the wait without leaving the page or losing the
  // draft.
  app.server.hang(endpoints.user);
  await app.tap('Save');
  await app.dontSee('Cancel');
  app.back();
  app.server.reset();
  const member = app.server.db.members.get('active-member')!;
  // Stands for the lost save: the server has the new name while the app still knows the old one.
  // The name therefore counts as an edit again, and must not be refused as taken by the member
  // themselves.
  member.userInfo = change(member.userInfo, { username: 'iron-alex' });
  await app.tap('Save');
  await app.see('Username updated!');
});

test('EditAccountScreen keeps changes that were made on another phone', async () => {
  const app = await renderScreen('editAccount', {}, { as: 'active-member' });
  await app.fill('Location', 'Oslo');
  const member = app.server.db.members.get('active-member')!;
  // Changed behind the app's back, so the page still knows the old last name when it saves.
  member.userInfo = change(member.userInfo, { lastName: 'Lifter' });
  await app.tap('Save');
  await app.see('Location updated!');
  expect(member.userInfo).toMatchObject({ lastName: 'Lifter', location: 'Oslo' });
});

test('EditAccountScreen doesn’t overwrite newer changes with a delayed save', async () => {
  const app = await renderScreen('editAccount', {}, { as: 'active-member' });
  const saved = () => app.server.db.members.get('active-member')!.userInfo;
  const { username = '' } = saved();
  // Holds up the first save at its availability check, so that the second one overtakes it.
  app.server.slow(endpoints.checkAvailability, 2_000, 1);
  await app.fill('Username', 'iron-alex');
  await app.tap('Save');
  await app.dontSee('Cancel');
  app.back();
  // With the known username back in the field, only the location is left as an edit for the second
  // save.
  await app.fill('Username', username);
  await app.fill('Location', 'Oslo');
  await app.tap('Save');
  await app.see('Location updated!');
  // The first save arrives last. It carries the username alone, so the location must survive it.
  await waitUntil(() => expect(saved()).toMatchObject({ username: 'iron-alex' }));
  expect(saved().location).toBe('Oslo');
});
