/*
 * Asks for a star rating, shows the questions that belong to it, and posts the answers to the
 * server. The rating picks the question ids, and these decide both which fields appear and which
 * of the stored answers are sent. A successful post closes the page.
 */
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { RatingBar } from '#design/fields/RatingBar.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import type { SurveyAnswers } from '#features/surveys/surveyAnswers.ts';
import { promptFeedback, withAnswer } from '#features/surveys/surveyAnswers.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useMemberId } from '#store/member.ts';
import css from './PostProgramSurveyScreen.module.css';

const {
  programFeedbackLiked: liked,
  programFeedbackMissed: missed,
  programFeedbackMore: more,
} = programsTexts;

/** The questions by the ids that the server expects. */
const questions = new Map([
  ['1', liked],
  ['2', missed],
  ['3', more],
]);

/** The ids of the questions for 1 to 5 stars. */
const questionsByStars = [
  ['2', '3'],
  ['2', '3'],
  ['1', '2', '3'],
  ['1', '2', '3'],
  ['1', '3'],
] as const;

/** A survey for members who have completed a program. */
export function PostProgramSurveyScreen({ close }: PageProps<'postProgramSurvey'>) {
  const userId = useMemberId();
  // Undefined until the first tap. Until then there are neither questions nor a submit button.
  const [stars, rate] = useState<number>();
  // Answers stay when the member changes the rating.
  const [answers, setAnswers] = useState<SurveyAnswers>(new Map());
  // Ratings start at 1 and the array at 0, so 2 stars reads entry 1, which holds questions 2 and
  // 3. A rating outside 1 to 5 would find no entry, and the mapping over the ids below would fail.
  const questionIds = stars === undefined ? [] : questionsByStars[stars - 1]!;
  const [sending, send] = useTask(async (context) => {
    // The state may still hold answers to questions of an earlier rating, which must not be sent.
    const shownAnswers = new Map(
      [...answers].filter(([id]) => questionIds.some((one) => one === id)),
    );
    // An unsuccessful response throws before the page closes, so the member keeps the answers and
    // can submit again.
    const body = { userId, stars, promptFeedback: promptFeedback(shownAnswers) };
    assertSuccess(await apiPost(endpoints.surveyFeedback, { body }));
    context.close();
  });
  const submit = (
    <AppButton
      label={commonTexts.submit}
      cta={{ buttonText: capitalizeWords(commonTexts.submit) }}
      loading={sending.busy}
      onTap={() => void send()}
    />
  );
  // A field that has been emptied passes undefined on to withAnswer, so that a blank text does not
  // count as an answer.
  return (
    <PageScaffold leftAction={<CloseAction onTap={close} />} bottom={stars && submit}>
      <div className={css.survey}>
        <PageHeading className={css.question}>{programsTexts.programFeedbackQuestion}</PageHeading>
        <RatingBar label={programsTexts.programFeedbackQuestion} rating={stars} onChange={rate} />
        {questionIds.map((id) => (
          <AppTextField
            key={id}
            label={questions.get(id)}
            maxLines={3}
            value={String(answers.get(id) ?? '')}
            onChange={(answer) => setAnswers((known) => withAnswer(known, id, answer || undefined))}
          />
        ))}
      </div>
    </PageScaffold>
  );
}
