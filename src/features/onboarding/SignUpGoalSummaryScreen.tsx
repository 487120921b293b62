import { useLoad } from '#design/screen/useLoad.ts';
import { goalsOfTier } from '#features/goals/goalChoices.ts';
import { loadGoalCatalogue } from '#features/goals/saveGoals.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { QuestionnairePage } from './QuestionnairePage.tsx';
import css from './SignUpGoalSummaryScreen.module.css';

const headers = [
  summariesTexts.primaryGoalHeader,
  summariesTexts.secondaryGoalHeader,
  summariesTexts.tertiaryGoalHeader,
];

/** Shows the new member their goals, as they are saved. */
export function SignUpGoalSummaryScreen() {
  useLoad(loadGoalCatalogue);
  const member = useFromStore(selectSignedInMember);
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  const [first = [], ...others] = ([1, 2, 3] as const).map((tier) =>
    goalsOfTier(catalogue, member, tier).map(({ name }) => name),
  );
  const sections = [
    first,
    ...others.map((names) => (names.length > 0 ? names : [summariesTexts.noSelection])),
  ];
  return (
    <QuestionnairePage
      step="signUpGoalSummary"
      title={onboardingTexts.fitnessProfile}
      question={summariesTexts.goalSummaryTitle}
      explanation={summariesTexts.goalSummaryDescription}
      continueLabel={sharingTexts.confirm}
      onContinue={() => goTo('signUpSetLevel', {})}
    >
      <dl className={css.goals}>
        {sections.map(
          (names, at) =>
            names.length > 0 && (
              <div key={headers[at]}>
                <dt className={css.header}>{headers[at]}</dt>
                {names.map((name) => (
                  <dd key={name} className={css.goal}>
                    {name}
                  </dd>
                ))}
              </div>
            ),
        )}
      </dl>
    </QuestionnairePage>
  );
}
