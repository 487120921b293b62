/*
 * Serves the same made-up surveys for each workout, built from one fixed list of prompts, and
 * answers feedback with a new id without storing it.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { FeedbackPrompt, Survey, SurveyWrapper } from '#models/activity/survey.ts';
import { handler, jsonResponse } from './handler.ts';
import { aboutActivity } from './history.ts';

/**
 * The id comes from the type alone, so it stays unique only while the list has one prompt of each
 * type.
 */
const prompt = (type: string, text: string, responseOptions?: readonly string[]): FeedbackPrompt =>
  FeedbackPrompt.make({
    id: `prompt-${type.toLowerCase()}`,
    type,
    text,
    responseOptions,
    isMultiSelect: type === 'Tags',
  });

/** One question of each type that the app supports. */
const prompts: readonly FeedbackPrompt[] = [
  prompt('Scale', 'How hard was it?'),
  prompt('Polar', 'Would you do it again?'),
  prompt('Likert', 'The coach was easy to follow.', ['Disagree', 'Neither', 'Agree']),
  prompt('Tags', 'What did you like?', ['Music', 'Coach', 'Pace', 'Movements', 'Length']),
  prompt('Text', 'Anything else?'),
];

/**
 * More than 3 stars drops the first prompt, the one about difficulty: 4 stars gives four prompts,
 * 3 stars gives all five. Reordering `prompts` changes which one is dropped.
 */
const surveyFor = (stars: number): Survey =>
  Survey.make({
    id: `survey-${stars}`,
    stars,
    prompts: prompts.slice(stars > 3 ? 1 : 0),
    skippable: true,
  });

/**
 * The workout's survey holds one variant for each star rating from 1 to 5. A survey requested by
 * id has all prompts, whatever the id.
 */
export const surveyHandlers = [
  handler(
    endpoints.workoutActivitySurvey,
    'get',
    aboutActivity('workoutActivityId', () =>
      jsonResponse(
        SurveyWrapper,
        SurveyWrapper.make({ showStars: true, surveys: [1, 2, 3, 4, 5].map(surveyFor) }),
      ),
    ),
  ),
  handler(endpoints.survey, 'get', ({ params }) =>
    jsonResponse(Survey, Survey.make({ id: params['surveyId']!, prompts })),
  ),
  handler(endpoints.surveyFeedback, 'post', () => ({ body: { id: randomUUID() } })),
];
