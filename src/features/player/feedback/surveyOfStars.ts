import type { SurveyAnswers } from '#features/surveys/surveyAnswers.ts';
import type { Survey } from '#models/activity/survey.ts';

/** Each number of stars has its own survey; those without one get the first. */
export function surveyForStars(surveys: readonly Survey[], stars: number): Survey | undefined {
  const latestFor = (wanted: number | undefined) =>
    surveys.findLast((survey) => survey.stars === wanted);
  return latestFor(stars) ?? latestFor(surveys[0]?.stars);
}

/** All that the member has written, whatever stars it was about. */
export function commentOf(surveys: readonly Survey[], answers: SurveyAnswers): string {
  const prompts = surveys.flatMap((survey) => survey.prompts ?? []);
  const written = prompts.filter(({ type }) => type === 'Text').map(({ id }) => id);
  return [...new Set(written)].flatMap((id) => answers.get(id) ?? []).join(' ');
}
