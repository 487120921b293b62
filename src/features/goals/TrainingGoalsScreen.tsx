/*
 * Shows the member's progress on tabs for the focus area, the interests and, if there are any,
 * other metrics. The screen starts the load and waits until both the scores and the goal catalogue
 * are in the store. GoalTabs then sorts the goals into tabs and logs the opening events, and
 * GoalProgress draws each goal from the same scores object. Missing choices lead to the page where
 * goals are chosen.
 */
import { ChevronRight, Pencil } from 'lucide';
import { useRef } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { goalsTexts } from '#l10n/goals.ts';
import type { TrainingEffectGoals } from '#models/catalogue/goals.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { readAboutTrainingGoals } from './explainGoals.ts';
import { GoalProgress } from './GoalProgress.tsx';
import type { GoalScores } from './goalWeeks.ts';
import { selectGoalScores, useChosenGoals } from './goalWeeks.ts';
import { loadGoalScores } from './trainingGoalRequests.ts';
import css from './TrainingGoals.module.css';

const texts = goalsTexts;
/**
 * Indexed by the position of the tab, so the order must match the tabs in GoalTabs. The third
 * event can occur only while the third tab exists.
 */
const tabEvents = [
  'metricsTileFocusAreaViewed',
  'metricsTileInterestsViewed',
  'metricsTileOtherMetricsViewed',
] as const;
/**
 * That page asks for the focus area and the interests in turn, so the edit button and both empty
 * states can share this.
 */
const chooseGoals = () => goTo('primaryGoal', {});

const NoFocusArea = () => (
  <EmptyState title={texts.noFocusAreaTitle} subtitle={texts.noFocusAreaDescription}>
    <AppButton label={texts.chooseFocusArea} onTap={chooseGoals} />
  </EmptyState>
);

const NoInterests = () => (
  <EmptyState title={texts.noInterestsTitle} subtitle={texts.noInterestsDescription}>
    <AppButton label={texts.chooseInterests} onTap={chooseGoals} />
  </EmptyState>
);

interface GoalTabsProps {
  readonly catalogue: TrainingEffectGoals;
  readonly scores: GoalScores;
  /**
   * "focusArea" opens the first tab; any other value, or none, opens the interests.
   * "secondInterest" also scrolls to the second of them.
   */
  readonly openingMode: PageProps<'trainingGoals'>['openingMode'];
}

function GoalTabs({ catalogue, scores, openingMode }: GoalTabsProps) {
  const member = useFromStore(selectSignedInMember);
  const chosen = useChosenGoals();
  // Takes the first match. Without one focusArea is undefined, and its tab shows NoFocusArea.
  const [focusArea] = chosen.filter(({ kind }) => kind === 'focusArea');
  const interests = chosen.filter(({ kind }) => kind === 'interest');
  // Goals of the catalogue that have a metric but aren't among the member's own. With goals A, B
  // and C, metrics for A and B, and A chosen by the member, only B is left. C would render nothing
  // in GoalProgress, and a tab made up of such goals would be blank.
  const others = (catalogue.goals ?? []).filter(
    ({ id }) =>
      scores.goalMetrics.some(({ goalId }) => goalId === id) &&
      !member?.goals?.some(({ goalId }) => goalId === id),
  );

  const second = useRef<HTMLDivElement>(null);
  // GoalTabs is rendered only with loaded scores, so the interests are already in the page when
  // this runs and can be scrolled to.
  useOnMount(() => {
    logAnalyticsEvent('metricsTileLearnMoreAboutTrainingGoalsViewed');
    // The history cards start with 8 weeks without a selection, and so log nothing themselves. The
    // event is logged here once for the page, not once per card.
    logAnalyticsEvent('metricsTile8WeekViewOpened');
    if (openingMode === 'focusArea') logAnalyticsEvent('metricsTileFocusAreaViewed');
    if (openingMode !== 'secondInterest') return;
    logAnalyticsEvent('metricsTileInterestsViewed');
    // With a single interest the ref stays null and the page keeps its position.
    if (interests.length === 2) second.current?.scrollIntoView();
  });

  // The first two tabs are present even if nothing is chosen, with an empty state as their page.
  // Indexes 0 and 1 therefore keep their meaning for initialIndex and tabEvents, and only the last
  // tab comes and goes.
  return (
    <TabsView
      spacing="between"
      initialIndex={openingMode === 'focusArea' ? 0 : 1}
      onTabSelected={(index) => logAnalyticsEvent(tabEvents[index]!)}
      tabs={[
        {
          name: texts.focusArea,
          page: focusArea ? <GoalProgress {...focusArea} scores={scores} /> : <NoFocusArea />,
        },
        {
          name: texts.interests,
          page:
            interests.length === 0 ? (
              <NoInterests />
            ) : (
              interests.map((interest, index) => (
                <div
                  key={interest.goal.id}
                  ref={index === 1 ? second : undefined}
                  className={css.interestPage}
                >
                  <GoalProgress {...interest} scores={scores} />
                </div>
              ))
            ),
        },
        ...(others.length > 0
          ? [
              {
                name: texts.otherMetrics,
                page: others.map((goal) => (
                  <GoalProgress key={goal.id} goal={goal} kind="other" scores={scores} />
                )),
              },
            ]
          : []),
      ]}
    />
  );
}

/** The member's progress with each training goal. */
export function TrainingGoalsScreen({ openingMode }: PageProps<'trainingGoals'>) {
  const load = useLoad(loadGoalScores, useMemberId());
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  // The content below gets "scores && catalogue" as its value: it is the catalogue, but only if
  // the scores exist too. This is why the scores can be asserted as present there.
  const scores = useFromStore(selectGoalScores);
  return (
    <PageScaffold
      title={texts.yourGoalProgress}
      isTitleInContent
      className={css.screen}
      rightActions={
        <HeaderAction label={texts.editGoals} onTap={chooseGoals}>
          <Icon of={Pencil} size={20} />
        </HeaderAction>
      }
    >
      <h2 className={css.title}>{texts.yourGoalProgress}</h2>
      <p className={css.description}>{texts.trainingGoalsDescription}</p>
      <Tappable
        className={css.learn}
        testKey="e2e:learn-about-training-goals-button"
        onTap={readAboutTrainingGoals}
      >
        {texts.learnAboutTrainingGoals} <Icon of={ChevronRight} size={16} />
      </Tappable>
      <AsyncContent load={load} value={scores && catalogue}>
        {(known) => <GoalTabs catalogue={known} scores={scores!} openingMode={openingMode} />}
      </AsyncContent>
    </PageScaffold>
  );
}
