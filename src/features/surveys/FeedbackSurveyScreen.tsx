/*
 * Loads a survey, collects the member's answers and posts them with the id of the activity. The
 * answers live in a map in this screen: a prompt gets its own entry from it and reports a change,
 * which replaces the map with a new one. On submit the map is converted to the server's format,
 * and the page closes after the server has accepted it.
 */
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, readBody } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import { Survey } from '#models/activity/survey.ts';
import { useMemberId } from '#store/member.ts';
import type { SurveyAnswers } from './surveyAnswers.ts';
import { promptFeedback, withAnswer } from './surveyAnswers.ts';
import { SurveyPrompt } from './SurveyPrompt.tsx';

/**
 * Used for both the load and the submission, so the answers belong to the survey that was shown.
 */
const SURVEY_ID = 'a8fc383d-9987-4585-b7ad-ab32928ceabc';

/**
 * The status is checked before the body is read, so an error response rejects the load instead of
 * being parsed as a survey.
 */
const loadSurvey = async (surveyId: string): Promise<Survey> =>
  readBody(assertSuccess(await apiRequest(endpoints.survey, { params: { surveyId } })), Survey);

interface FeedbackSurveyScreenProps {
  /** The id of an activity that another app recorded. */
  readonly activityId: string;
}

/** A survey about a workout that was done without the trainer. */
export function FeedbackSurveyScreen({ activityId }: FeedbackSurveyScreenProps) {
  const userId = useMemberId();
  const load = useLoad(loadSurvey, SURVEY_ID);
  // A prompt without an answer has no entry, so it is left out of the request.
  const [answers, setAnswers] = useState<SurveyAnswers>(new Map());
  const [sending, send] = useTask(async (context) => {
    const body = {
      userId,
      surveyId: SURVEY_ID,
      externalActivityId: activityId,
      promptFeedback: promptFeedback(answers),
    };
    // Throws on an error response, before the close, so the page stays open with its answers for
    // another try.
    assertSuccess(await apiPost(endpoints.surveyFeedback, { body }));
    context.close();
  });
  // Until the survey has loaded, onTap is undefined, which disables the button. Answers are set
  // from the latest known map, so two quick changes don't overwrite each other.
  return (
    <PageScaffold
      title={playerTexts.feedbackSurvey}
      bottom={
        <AppButton
          label={commonTexts.submit}
          loading={sending.busy}
          onTap={load.result && (() => void send())}
        />
      }
    >
      <AsyncContent load={load} value={load.result}>
        {({ prompts = [] }) =>
          prompts.map((prompt) => (
            <SurveyPrompt
              key={prompt.id}
              prompt={prompt}
              answer={answers.get(prompt.id)}
              onAnswer={(answer) => setAnswers((known) => withAnswer(known, prompt.id, answer))}
            />
          ))
        }
      </AsyncContent>
    </PageScaffold>
  );
}
