/** What a member answers to a prompt: a rating, a text, or all that they have picked. */
export type SurveyAnswer = number | string | readonly string[];

/** By the ids of their prompts, the latest last. */
export type SurveyAnswers = ReadonlyMap<string, SurveyAnswer>;

/** Without an answer, the prompt is open again. */
export function withAnswer(
  answers: SurveyAnswers,
  promptId: string,
  answer: SurveyAnswer | undefined,
): SurveyAnswers {
  const others = [...answers].filter(([id]) => id !== promptId);
  return new Map(answer === undefined ? others : [...others, [promptId, answer]]);
}

function wireAnswer(answer: SurveyAnswer) {
  if (typeof answer === 'number') return { intValue: answer };
  return typeof answer === 'string' ? { stringValue: answer } : { arrayValue: answer };
}

/** As the server wants them. */
export const promptFeedback = (answers: SurveyAnswers) =>
  Array.from(answers, ([promptId, answer]) => ({ promptId, ...wireAnswer(answer) }));
