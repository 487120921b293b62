import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('NewMemberChallengePromptScreen joins the challenge, and can retry after an error', async () => {
  const app = await openScreen('newMemberChallengePrompt', {}, { as: 'new-member' });
  app.cloud.fail(endpoints.joinChallenge, 400, 1);
  await app.tap('Yes, Count Me In');
  await app.see('Could not join challenge. Please try again.');
  await app.tap('Yes, Count Me In');
  await app.seePage('notFound');
  expect(app.cloud.requests(endpoints.joinChallenge).at(-1)!.body).toEqual({
    challengeId: 'e70d54f6-0de6-471b-80dc-4da78ca77015',
  });
});

test.each(['beginner-member', 'active-member'])(
  'NewMemberChallengePromptScreen closes for members who have already joined: %s',
  async (as) => {
    const app = await openScreen('newMemberChallengePrompt', {}, { as });
    expect(await app.seePage('notFound')).toBeDefined();
  },
);
