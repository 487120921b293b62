/*
 * Lists the member's goals in sections, each with a header and the names below it, after the
 * tertiary step has saved them. It only reads: the sections come from useOwnGoals, and the button
 * goes on to signUpSetLevel without saving. Headers and names serve as React keys, so headers must
 * be unique, and names within their section.
 */
import { useOwnGoals } from '#features/goals/useOwnGoals.ts';
import { commonTexts } from '#l10n/common.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';
import css from './SignUpGoalSummaryScreen.module.css';

/** Shows the goals that the new member has saved. */
export function SignUpGoalSummaryScreen() {
  const { sections } = useOwnGoals();
  return (
    <QuestionnairePage
      step="signUpGoalSummary"
      title={onboardingTexts.fitnessProfile}
      question={goalsTexts.goalSummaryTitle}
      explanation={goalsTexts.goalSummaryDescription}
      continueLabel={commonTexts.confirm}
      onContinue={() => goTo('signUpSetLevel', {})}
    >
      <dl className={css.goals}>
        {sections.map(({ header, names }) => (
          <div key={header}>
            <dt className={css.header}>{header}</dt>
            {names.map((name) => (
              <dd key={name} className={css.goal}>
                {name}
              </dd>
            ))}
          </div>
        ))}
      </dl>
    </QuestionnairePage>
  );
}
