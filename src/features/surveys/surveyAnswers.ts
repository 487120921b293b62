/** The answer to a prompt: a rating, a text, or the selected options. */
export type SurveyAnswer = number | string | readonly string[];

/** Answers by the ids of their prompts. The latest answer is last. */
export type SurveyAnswers = ReadonlyMap<string, SurveyAnswer>;

/** Sets or clears the answer to a prompt. */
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

/** Converts the answers to the server's format. */
export const promptFeedback = (answers: SurveyAnswers) =>
  Array.from(answers, ([promptId, answer]) => ({ promptId, ...wireAnswer(answer) }));
