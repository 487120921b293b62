/*
 * Checks which questions each rating shows, that a failed submission can be repeated, and what
 * finally reaches the server.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('PostProgramSurveyScreen shows different questions for each rating, and sends only the visible answers', async () => {
  const app = await renderScreen('postProgramSurvey', {}, { as: 'veteran-member' });
  await app.tap('5 stars');
  await app.see('What did you like most about the program?');
  await app.dontSee(/not meet your expectations/);
  await app.fill(/^Anything else/, 'More yoga');
  await app.tap('2 stars');
  await app.see(/not meet your expectations/);
  await app.dontSee('What did you like most about the program?');
  await app.fill(/not meet your expectations/, 'Too short');
  await app.tap('5 stars');
  expect(await app.control(/^Anything else/)).toHaveValue('More yoga');
  app.server.fail(endpoints.surveyFeedback, 400, 1, 'post');
  await app.tap('submit');
  await app.see('Something went wrong. Please try again.');
  await app.tap('submit');
  await app.seePage('notFound');
  // "Too short" was typed under 2 stars, for question 2, and 5 stars shows questions 1 and 3, so
  // it is left out. Question 1 is visible but was left blank, so it has no entry either.
  expect(app.server.requests(endpoints.surveyFeedback).at(-1)!.body).toEqual({
    userId: 'veteran-member',
    stars: 5,
    promptFeedback: [{ promptId: '3', stringValue: 'More yoga' }],
  });
});
