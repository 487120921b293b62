/*
 * Lists the member's chosen goals under their headers and offers two ways on: to close the goal
 * pages or to explore matching workouts. Closing rewrites the page stack instead of going back one
 * page, so the choice of goals and its summary vanish together.
 */
import { Check } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { commonTexts } from '#l10n/common.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import css from './GoalSummaryScreen.module.css';
import { useOwnGoals } from './useOwnGoals.ts';

/** Closes all pages that belong to the choice of goals. */
function leaveGoals(): void {
  const { pages, tabs } = currentStack();
  const isOther = ({ name }: (typeof pages)[number]) =>
    name !== 'primaryGoal' && name !== 'goalSummary';
  // The first page stays whatever its name, so a stack with pages can't end up empty. For example,
  // [home, primaryGoal, goalSummary] shrinks to [home], while [goalSummary] alone stays as it is.
  // The tabs are kept.
  setStack({ pages: pages.filter((page, index) => index === 0 || isOther(page)), tabs });
}

/** Confirms the goals that the member has chosen, with a link to matching workouts. */
export function GoalSummaryScreen() {
  const { primary, secondary, sections } = useOwnGoals();
  // Only primary and secondary goals act as filters. A goal without a filterItemId becomes an
  // empty list, which flatMap drops, so no undefined gets into the filters.
  const explore = () =>
    openExplore(
      'workout',
      [...primary, ...secondary].flatMap(({ filterItemId }) => filterItemId ?? []),
    );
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
      <h2 className={css.title}>{goalsTexts.goalSummaryTitle}</h2>
      <p className={css.explanation}>{goalsTexts.goalSummaryDescription}</p>
      <div className={css.card}>
        <dl className={css.goals}>
          {sections.map(({ header, names }) => (
            <div key={header} className={css.row}>
              <dt className={css.header}>{header}</dt>
              <dd className={css.names}>{names.join(', ')}</dd>
              <Icon of={Check} className={css.check} />
            </div>
          ))}
        </dl>
        <AppButton
          label={commonTexts.exploreWorkouts}
          onTap={explore}
          cta={{ buttonText: commonTexts.exploreWorkouts }}
          className={css.explore}
        />
      </div>
    </PageScaffold>
  );
}
