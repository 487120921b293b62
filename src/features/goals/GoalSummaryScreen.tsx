import { Check } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { openExplore } from '#features/browse/openExplore.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { goalsOfTier } from './goalChoices.ts';
import css from './GoalSummaryScreen.module.css';
import { loadGoalCatalogue } from './saveGoals.ts';

const texts = summariesTexts;
const headers = [texts.primaryGoalHeader, texts.secondaryGoalHeader, texts.tertiaryGoalHeader];

/** Closes the choice of goals with all its pages, and shows the one from which it was opened. */
function leaveGoals(): void {
  const { pages, tabs } = currentStack();
  const isOther = ({ name }: (typeof pages)[number]) =>
    name !== 'primaryGoal' && name !== 'goalSummary';
  showStack({ pages: pages.filter((page, at) => at === 0 || isOther(page)), tabs });
}

/** The goals that the member has just chosen, and the way to workouts for them. */
export function GoalSummaryScreen() {
  useLoad(loadGoalCatalogue);
  const member = useFromStore(selectSignedInMember);
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  const goals = ([1, 2, 3] as const).map((tier) => goalsOfTier(catalogue, member, tier));
  const explore = () => {
    const aims = goals.slice(0, 2).flat();
    openExplore(
      'workout',
      aims.flatMap(({ filterItemId }) => filterItemId ?? []),
    );
  };
  return (
    <PageScaffold
      title={commonTexts.goals}
      bottom={
        <AppButton
          label={commonTexts.close}
          onTap={leaveGoals}
          cta={{ buttonText: commonTexts.close }}
        />
      }
    >
      <h2 className={css.title}>{texts.goalSummaryTitle}</h2>
      <p className={css.explanation}>{texts.goalSummaryDescription}</p>
      <div className={css.card}>
        <dl className={css.goals}>
          {goals.map(
            (ofTier, at) =>
              (at > 0 || ofTier.length > 0) && (
                <div key={headers[at]} className={css.row}>
                  <dt className={css.header}>{headers[at]}</dt>
                  <dd className={css.names}>
                    {ofTier.map(({ name }) => name).join(', ') || texts.noSelection}
                  </dd>
                  <Icon of={Check} className={css.check} />
                </div>
              ),
          )}
        </dl>
        <AppButton
          label={homeTexts.exploreWorkouts}
          onTap={explore}
          cta={{ buttonText: homeTexts.exploreWorkouts }}
          className={css.explore}
        />
      </div>
    </PageScaffold>
  );
}
