import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { NEW_MEMBER_CHALLENGE } from '#models/schedule/challenge.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('NewMemberChallengePromptScreen joins the challenge, and can retry after an error', async () => {
  const app = await renderScreen('newMemberChallengePrompt', {}, { as: 'new-member' });
  app.server.fail(endpoints.joinChallenge, 400, 1);
  await app.tap('Yes, Count Me In');
  await app.see('Could not join challenge. Please try again.');
  await app.tap('Yes, Count Me In');
  await app.seePage('notFound');
  expect(app.server.requests(endpoints.joinChallenge).at(-1)!.body).toEqual({
    challengeId: NEW_MEMBER_CHALLENGE,
  });
});

test.each(['beginner-member', 'active-member'])(
  'NewMemberChallengePromptScreen closes for members who have already joined: %s',
  async (as) => {
    const app = await renderScreen('newMemberChallengePrompt', {}, { as });
    expect(await app.seePage('notFound')).toBeDefined();
  },
);
