/*
 * Opens the consent page against a local cloud and checks who gets past it to the camera, and how
 * the others leave. A new member must tick and sign both documents, whereas one who has signed
 * before is forwarded. The rest covers refusal, answers that can't be used and a load that never
 * ends.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const first = 'I agree that my phone films me while I train.';
const second = 'I agree that the videos are used to judge my form.';

test('a member who wants to be filmed agrees to both documents first, whatever address they type', async () => {
  // The member asks for the camera page itself and must still end up on the consent page.
  const app = await openScreen('cvCamera', {}, { as: 'new-member' });
  await app.see(/after ninety days\.\s+You can delete/);
  await app.seePage('cvConsentPane');
  await app.tap(first);
  // One tick of two must not be enough.
  expect((await app.see('Continue')).closest('button')).toBeDisabled();
  await app.tap(second);
  // The first attempt to sign fails, and the page must stay open with both ticks. After the reset,
  // Continue works without ticking again.
  app.cloud.fail(endpoints.userTermsOfService, 400, 9);
  await app.tap('Continue');
  await app.see('Failed to accept to the terms and conditions');
  app.cloud.reset();
  await app.tap('Continue');
  await app.seePage('computerVision');
  // Both codes must be among the signed terms; their order doesn't matter.
  const { signedTerms } = app.cloud.world.members.get('new-member')!;
  expect(signedTerms.map(({ termsType }) => termsType)).toEqual(
    expect.arrayContaining(['wexal-lumero-1', 'wexal-lumero-2']),
  );
});

test('who has agreed on another phone goes straight on', async () => {
  const app = await openScreen('cvConsentPane', {}, { as: 'active-member' });
  expect((await app.seePage('computerVision')).name).toBe('computerVision');
});

test('who leaves without having agreed has refused', async () => {
  let refusals = 0;
  trackedEvents.open(({ event }) => event === 'cvCancel' && refusals++);
  const app = await openScreen('cvConsentPane', {}, { as: 'new-member' });
  // Waits for the documents, so that the member leaves a page that has finished loading. Just
  // seeing it must not count as a refusal.
  await app.see(first);
  expect(refusals).toBe(0);
  app.back();
  await expect.poll(() => refusals).toBe(1);
});

test.each([
  ['without its documents', (cloud: LocalCloud) => cloud.fail(endpoints.termsOfService, 500, 9)],
  [
    'that gets an answer of somebody else, such as a hotel',
    (cloud: LocalCloud) => cloud.reply(endpoints.userTermsOfService, { body: 'Sign in' }, 9),
  ],
])('a page %s closes and says why', async (_what, given) => {
  // The consent page is opened directly, so there is no earlier page to return to, and closing it
  // ends at notFound.
  const app = await openScreen('cvConsentPane', {}, { as: 'new-member', given });
  await app.see('Failed to obtain the terms and conditions');
  expect((await app.seePage('notFound')).name).toBe('notFound');
});

test('a page whose documents do not come is left by one step back', async () => {
  const app = await openScreen(
    'cvConsentPane',
    {},
    { as: 'new-member', given: (cloud) => cloud.hang(endpoints.termsOfService) },
  );
  // The request hangs, so neither an error nor a document arrives, and going back must work
  // regardless.
  await app.dontSee('Back');
  app.back();
  expect((await app.seePage('notFound')).name).toBe('notFound');
});
