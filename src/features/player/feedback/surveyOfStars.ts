import type { SurveyAnswers } from '#features/surveys/surveyAnswers.ts';
import type { Survey } from '#models/activity/survey.ts';

/**
 * Returns the survey for a number of stars, or the default one if there is none. If several surveys
 * match, the last one counts.
 */
export function surveyForStars(surveys: readonly Survey[], stars: number): Survey | undefined {
  const latestFor = (count: number | undefined) =>
    surveys.findLast((survey) => survey.stars === count);
  return latestFor(stars) ?? latestFor(surveys[0]?.stars);
}

/** Joins all free-text answers, including those to surveys for other numbers of stars. */
export function commentOf(surveys: readonly Survey[], answers: SurveyAnswers): string {
  const prompts = surveys.flatMap((survey) => survey.prompts ?? []);
  const written = prompts.filter(({ type }) => type === 'Text').map(({ id }) => id);
  return [...new Set(written)].flatMap((id) => answers.get(id) ?? []).join(' ');
}
