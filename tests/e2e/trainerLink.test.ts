import { expect, seePage, test } from './app.ts';

test('the phone connects to a trainer nearby, and films a workout', async ({
  app,
  mockServer,
  origin,
}) => {
  const trainer = `${origin}/cloud/outside/trainer/active-member`;
  const member = mockServer.db.members.get('active-member')!;
  member.settings = { ...member.settings, hasConnectedVisionCamera: true };
  await app.page.request.post(`${trainer}/on?pace=0.05`);
  await app.open('cvConsentPane', { as: 'active-member' }); // opens the camera after earlier consent
  await seePage(app.page, 'cvCamera');
  await expect(app.text('Great workout!')).toBeVisible();
  const { cameraPackets } = (await (await app.page.request.get(trainer)).json()) as {
    readonly cameraPackets: number;
  };
  expect(cameraPackets).toBeGreaterThan(0);
  await app.page.request.post(`${trainer}/off`);
});
