import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { RatingBar } from '#design/fields/RatingBar.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './PostProgramSurveyScreen.module.css';

const {
  programFeedbackLiked: liked,
  programFeedbackMissed: missed,
  programFeedbackMore: more,
} = programsTexts;

/** What is asked after 1 to 5 stars. */
const questionsByStars = [
  [missed, more],
  [missed, more],
  [liked, missed, more],
  [liked, missed, more],
  [liked, more],
] as const;

/** Asks members who have completed a program how it was. */
export function PostProgramSurveyScreen({ close }: PageProps<'postProgramSurvey'>) {
  const [stars, rate] = useState<number>();
  // An answer is kept when the stars change.
  const [answers, setAnswers] = useState<Readonly<Record<string, string>>>({});
  const submit = (
    <AppButton
      label={commonTexts.submit}
      cta={{ buttonText: capitalizeWords(commonTexts.submit) }}
      onTap={close}
    />
  );
  return (
    <PageScaffold leftAction={<CloseAction onTap={close} />} bottom={stars && submit}>
      <div className={css.survey}>
        <PageHeading className={css.question}>{programsTexts.programFeedbackQuestion}</PageHeading>
        <RatingBar label={programsTexts.programFeedbackQuestion} rating={stars} onChange={rate} />
        {stars !== undefined &&
          questionsByStars[stars - 1]!.map((question) => (
            <AppTextField
              key={question}
              label={question}
              maxLines={3}
              value={answers[question] ?? ''}
              onChange={(answer) => setAnswers((before) => ({ ...before, [question]: answer }))}
            />
          ))}
      </div>
    </PageScaffold>
  );
}
