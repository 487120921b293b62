/*
 * Reads the surveys of a workout and posts the answers to them. Both the survey id and the comment
 * are derived here from the same surveys that were loaded, so callers pass those back with the
 * feedback.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { isNotFound, readBody } from '#api/request/response.ts';
import type { SurveyAnswers } from '#features/surveys/surveyAnswers.ts';
import { promptFeedback } from '#features/surveys/surveyAnswers.ts';
import type { SurveyWrapper as Surveys } from '#models/activity/survey.ts';
import { SurveyWrapper } from '#models/activity/survey.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { commentOf, surveyForStars } from './surveyOfStars.ts';

/** Loads the surveys of a workout. Returns undefined if it has none. */
export async function loadWorkoutSurveys(
  userId: string,
  workoutActivityId: string,
): Promise<Surveys | undefined> {
  const params = { userId, workoutActivityId };
  const response = await apiRequest(endpoints.workoutActivitySurvey, { params });
  // Comes before the body is read: a workout without a survey is an expected case, not an error.
  if (isNotFound(response)) return undefined;
  const found = readBody(response, SurveyWrapper);
  // A missing or empty list counts as no survey too, so a defined result has at least one.
  return found.surveys?.length ? found : undefined;
}

/**
 * `stars` is 0 if the member gave no rating.
 */
export interface Feedback {
  readonly stars: number;
  readonly answers: SurveyAnswers;
}

/**
 * Leaves `stars` out of the body unless the survey asks for them, so a 0 isn't sent as a rating.
 */
export const saveWorkoutFeedback = (
  userId: string,
  workoutActivityId: string,
  { showStars, surveys = [] }: Surveys,
  { stars, answers }: Feedback,
): Promise<ApiResponse> =>
  apiPost(endpoints.surveyFeedback, {
    body: {
      userId,
      surveyId: surveyForStars(surveys, stars)?.id,
      workoutActivityId,
      ...(showStars && { stars }),
      text: commentOf(surveys, answers),
      promptFeedback: promptFeedback(answers),
    },
  });
