import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { bodyOf, succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { commonTexts } from '#l10n/common.ts';
import { Survey } from '#models/activity/survey.ts';
import { useMemberId } from '#store/member.ts';
import type { SurveyAnswers } from './surveyAnswers.ts';
import { promptFeedback, withAnswer } from './surveyAnswers.ts';
import { SurveyPrompt } from './SurveyPrompt.tsx';

const SURVEY_ID = 'a8fc383d-9987-4585-b7ad-ab32928ceabc';

const loadSurvey = async (surveyId: string): Promise<Survey> =>
  bodyOf(succeeded(await apiRequest(endpoints.survey, { params: { surveyId } })), Survey);

interface FeedbackSurveyScreenProps {
  /** The id of an activity that another app recorded. */
  readonly activityId: string;
}

/** A survey about a workout that was done without the trainer. */
export function FeedbackSurveyScreen({ activityId }: FeedbackSurveyScreenProps) {
  const userId = useMemberId();
  const load = useLoad(loadSurvey, SURVEY_ID);
  const [answers, setAnswers] = useState<SurveyAnswers>(new Map());
  const [sending, send] = useTask(async (here) => {
    const body = {
      userId,
      surveyId: SURVEY_ID,
      externalActivityId: activityId,
      promptFeedback: promptFeedback(answers),
    };
    succeeded(await apiPost(endpoints.surveyFeedback, { body }));
    here.close();
  });
  return (
    <PageScaffold
      title="Feedback Survey"
      bottom={
        <AppButton
          label={commonTexts.submit}
          loading={sending.busy}
          onTap={load.result && (() => void send())}
        />
      }
    >
      <Loaded load={load} value={load.result}>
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
      </Loaded>
    </PageScaffold>
  );
}
