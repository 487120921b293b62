/*
 * Runs the feedback survey against the mock server, from a failed load through a retry to a
 * rejected and then an accepted submission. The survey opens on top of the help page, so its
 * closing shows as a return to that page.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openPage } from '#navigation/navigator.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { FeedbackSurveyScreen } from './FeedbackSurveyScreen.tsx';

async function openSurvey() {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  // The load keeps failing until the reset below, so the error state is stable while it is
  // checked.
  app.server.fail(endpoints.survey, 500, Infinity);
  void openPage(FeedbackSurveyScreen, { activityId: 'a-run' }, {});
  return app;
}

test('FeedbackSurveyScreen can retry a failed load, and closes when the answers are sent', async () => {
  const app = await openSurvey();
  await app.see('Try Again');
  expect(((await app.see('submit')).closest('button') as HTMLButtonElement).disabled).toBe(true);
  app.server.reset();
  await app.tap('Try Again');
  await app.tap('4');
  await app.tap('Like');
  // Replaces the like, so the polar prompt is sent as 'No'.
  await app.tap('Dislike');
  await app.tap('Agree');
  await app.tap('Music');
  await app.tap('Pace');
  // The second tap on Music takes it back, which leaves ['Pace'].
  await app.tap('Music');
  await app.fill('Anything else?', 'More hills');
  await app.fill('Anything else?', 'No');

  // Fails one post. The screen must keep its answers, because the second tap on submit sends them
  // without any new input.
  app.server.fail(endpoints.surveyFeedback, 400, 1, 'post');
  await app.tap('submit');
  await app.see('Something went wrong. Please try again.');
  await app.see('Feedback Survey');
  await app.tap('submit');
  await app.seePage('help');
  await app.dontSee('Feedback Survey');
  expect(app.server.requests(endpoints.surveyFeedback).at(-1)!.body).toMatchObject({
    userId: 'active-member',
    externalActivityId: 'a-run',
    promptFeedback: [
      { promptId: 'prompt-scale', intValue: 4 },
      { promptId: 'prompt-polar', stringValue: 'No' },
      { promptId: 'prompt-likert', stringValue: 'Agree' },
      { promptId: 'prompt-tags', arrayValue: ['Pace'] },
      { promptId: 'prompt-text', stringValue: 'No' },
    ],
  });
});
