/*
 * Shows the survey of a finished workout, collects a rating and answers, and sends them. The
 * loaded surveys decide what appears: with stars to give, the prompts and the submit button wait
 * for a rating, and without them they appear at once. Rating and answers live in the state of the
 * screen, so they survive a failed save. A successful one is followed by the analytics event, the
 * closing of the screen and the record of positive engagement, in this order.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { RatingBar } from '#design/fields/RatingBar.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent, PageSpinner } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { fullSummaryProperties } from '#features/content/summaryProperties.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import type { SurveyAnswers } from '#features/surveys/surveyAnswers.ts';
import { withAnswer } from '#features/surveys/surveyAnswers.ts';
import { SurveyPrompt } from '#features/surveys/SurveyPrompt.tsx';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { SurveyWrapper } from '#models/activity/survey.ts';
import type { AppState } from '#models/AppState.ts';
import { textAt } from '#models/kernel/json.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { Feedback } from './feedbackRequests.ts';
import { loadWorkoutSurveys, saveWorkoutFeedback } from './feedbackRequests.ts';
import { commentOf, surveyForStars } from './surveyOfStars.ts';
import css from './WorkoutFeedbackScreen.module.css';

/**
 * Prefers the detailed entry of a workout to the one in the history list. The result is undefined
 * if neither is in the store, and spreading that into the event adds no properties.
 */
function summaryOf(state: AppState, id: string) {
  const { workoutHistoryDetails, workoutHistories } = state;
  const history = workoutHistoryDetails?.get(id) ?? workoutHistories?.find((one) => one.id === id);
  return history && fullSummaryProperties(state, history);
}

/** Asks for feedback after a workout on the phone. */
export function WorkoutFeedbackScreen({ workoutActivityId, close }: PageProps<'workoutFeedback'>) {
  const userId = useMemberId();
  const load = useLoad(loadWorkoutSurveys, userId, workoutActivityId);
  const [stars, rate] = useState(0);
  // Answers are keyed by prompt, not by survey. If the member changes the rating from 4 to 2,
  // answers to the prompts for 4 stay in the map and are sent as well.
  const [answers, setAnswers] = useState<SurveyAnswers>(new Map());
  const loaded = load.result;
  // The result is also missing during the load and after an error, so both are ruled out: a failed
  // load must not close the screen as if there were no survey.
  const isAskedNothing = !load.busy && load.error === undefined && !loaded;
  useEffectWhen(isAskedNothing, close);

  // The surveys come in as an argument because `loaded` may be undefined here, while the button
  // that submits exists only once they are loaded.
  const [, submit] = useTask(async (context, surveys: SurveyWrapper, feedback: Feedback) => {
    const response = await context.save(
      () => saveWorkoutFeedback(userId, workoutActivityId, surveys, feedback),
      { mustStay: true },
    );
    // Has to follow the save, as the id of the feedback comes from its response.
    logAnalyticsEvent('workoutFeedbackSent', {
      feedbackId: textAt(response.body, 'id'),
      feedbackType: 'survey',
      overall: String(stars),
      comment: commentOf(surveys.surveys ?? [], answers),
      email: selectFromStore(selectSignedInMember)?.email,
      ...selectFromStore((state) => summaryOf(state, workoutActivityId)),
    });
    context.close();
    // Not awaited, so that the task doesn't wait for it.
    void recordPositiveEngagement('finishedOnTheGoWorkout');
  });

  // Zero stars means not rated yet. The comparison with `false` is strict because `showStars` is
  // undefined before the load ends, which must not count as rated. Without stars the count stays
  // 0, and `surveyForStars` then looks for a survey for 0 before it takes the default.
  const isRated = stars > 0 || loaded?.showStars === false;
  const button = loaded && isRated && (
    <AppButton
      label={commonTexts.submit}
      minWidth={190}
      cta={{ buttonText: commonTexts.submit }}
      onTap={() => void submit(loaded, { stars, answers })}
    />
  );
  return (
    <PageScaffold leftAction={<CloseAction onTap={close} />} bottom={button}>
      <AsyncContent load={load} value={loaded} empty={<PageSpinner />}>
        {({ showStars, surveys = [] }) => (
          <div className={`${css.survey} ${isRated ? '' : css.onlyStars}`}>
            <PageHeading className={css.heading}>
              {showStars ? playerTexts.feedbackQuestion : playerTexts.surveyHeader}
            </PageHeading>
            {showStars && (
              <RatingBar label={playerTexts.feedbackQuestion} rating={stars} onChange={rate} />
            )}
            {isRated && (
              <div className={css.prompts}>
                {surveyForStars(surveys, stars)?.prompts?.map((prompt) => (
                  <SurveyPrompt
                    key={prompt.id}
                    prompt={prompt}
                    answer={answers.get(prompt.id)}
                    onAnswer={(answer) =>
                      setAnswers((before) => withAnswer(before, prompt.id, answer))
                    }
                  />
                ))}
              </div>
            )}
          </div>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
