/*
 * Drives the feedback screen against the mock server, from the first tap to the request that
 * arrives there. The first test covers a failed save and its repetition, the second the replies
 * that leave nothing to ask.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { createSampleDatabase } from '../../../../mock-server/data/database.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/**
 * Taken from the sample data, so that the id belongs to a workout in this member's history.
 */
const workoutActivityId = createSampleDatabase().members.get('active-member')!.history[0]!.id;
const values = { workoutActivityId };

test('WorkoutFeedbackScreen keeps the answers after a failed save, and sends them on the next try', async () => {
  const app = await renderScreen('workoutFeedback', values, { as: 'active-member' });
  await app.tap('4 stars');
  await app.tap('Like');
  await app.tap('Music');
  await app.tap('Agree');
  await app.fill('Anything else?', 'More of it');
  app.server.fail(endpoints.surveyFeedback, 400);
  await app.tap('submit');
  await app.see('Something went wrong. Please try again.');
  // Nothing is filled in again: the second request has to be built from the state that the screen
  // kept.
  await app.tap('submit');
  await app.seePage('notFound');
  // The last request is the repeated one. Four stars select `survey-4`, and the comment arrives
  // twice, as `text` and as the answer to its prompt.
  expect(app.server.requests(endpoints.surveyFeedback).at(-1)!.body).toEqual({
    userId: 'active-member',
    surveyId: 'survey-4',
    workoutActivityId,
    stars: 4,
    text: 'More of it',
    promptFeedback: [
      { promptId: 'prompt-polar', stringValue: 'Yes' },
      { promptId: 'prompt-tags', arrayValue: ['Music'] },
      { promptId: 'prompt-likert', stringValue: 'Agree' },
      { promptId: 'prompt-text', stringValue: 'More of it' },
    ],
  });
});

test.each([
  ['no survey', { status: 404 }],
  ['an empty survey', { body: { showStars: true, surveys: [] } }],
])('WorkoutFeedbackScreen closes if the workout has %s', async (_name, reply) => {
  const app = await renderScreen('workoutFeedback', values, {
    as: 'active-member',
    // The screen loads its surveys as soon as it opens, so the reply must be in place before that.
    prepare: (server) => server.reply(endpoints.workoutActivitySurvey, reply),
  });
  expect(await app.seePage('notFound')).toBeDefined();
});
