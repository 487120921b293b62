/*
 * Shows how far the member is this week with each chosen goal, as a pager with one ring per goal.
 * Without goals it invites them to choose some. The scroll position leads: arrows scroll the row,
 * the row reports its new page, and that page sets the heading, the weekly target, the dots and
 * the destination of the button. Other parts of the app can also ask for the card, which then
 * scrolls into view.
 */
import { ChevronRight, Info, Lock, Target } from 'lucide';
import { useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CarouselArrowButton } from '#design/buttons/CarouselArrowButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { Icon } from '#design/images/Icon.tsx';
import { scrollToPage } from '#design/measure/visiblePage.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { explainWeeklyTarget, readAboutTrainingGoals } from '#features/goals/explainGoals.ts';
import type { ChosenGoal, GoalScores, GoalWeek } from '#features/goals/goalWeeks.ts';
import { goalWeek, selectGoalScores, useChosenGoals } from '#features/goals/goalWeeks.ts';
import { trainingGoalCardRequests } from '#features/progress/openTrainingGoals.ts';
import { painted } from '#host/idle.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { UNKNOWN } from '#l10n/format.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { homeTexts } from '#l10n/home.ts';
import { goalRange, goalTexts, goalUnitLabel } from '#l10n/records/goalTexts.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';
import css from './TrainingGoalsTile.module.css';
import { WeeklyGoalProgress } from './WeeklyGoalProgress.tsx';

/**
 * Takes the place of the pager when no goal is chosen, whether or not the scores have been loaded.
 */
const NoGoals = () => (
  <div className={css.noGoals}>
    <Icon of={Lock} />
    <h3 className={css.question}>{homeTexts.noSelectedGoalsTileTitle}</h3>
    <p className={css.explanation}>{homeTexts.noSelectedGoalsTileDescription}</p>
    <AppButton
      size="medium"
      label={homeTexts.chooseYourGoals}
      onTap={() => goTo('primaryGoal', {})}
    />
    <Tappable className={css.learn} onTap={readAboutTrainingGoals}>
      {goalsTexts.learnAboutTrainingGoals} <Icon of={ChevronRight} size={16} />
    </Tappable>
  </div>
);

interface WeeklyTargetProps {
  readonly goal: Goal;
  readonly week: GoalWeek;
}

/** The target range for the current week. */
function WeeklyTarget({ goal, week: { range, change } }: WeeklyTargetProps) {
  // A goal that is a score shows its range without a unit. For the others, the unit is worded for
  // the upper end of the range. Without a range, the placeholder for unknown values appears and
  // the unit is left out.
  const { isScore } = goalTexts(goal);
  return (
    <div className={css.target}>
      <Tappable
        testKey="e2e:weekly-target-details-on-teg-tile"
        cta={{ buttonText: 'Metrics Weekly Target More Info' }}
        onTap={() => explainWeeklyTarget()}
      >
        <span className={css.targetName}>
          {goalsTexts.weeklyTarget} <Icon of={Info} size={14} />
        </span>
        <span className={css.range}>
          {range ? goalRange(goal, range) : UNKNOWN}
          {range && !isScore && <small> {goalUnitLabel(goal, range.highRange)}</small>}
        </span>
      </Tappable>
      {change !== undefined && <ChangeChip value={change} isPercentage />}
    </div>
  );
}

/** Returns the analytics name of one of the tile's pages. */
function pageName(goals: readonly ChosenGoal[], index: number): string {
  if (goals[index]?.kind === 'focusArea') return 'Area of Focus';
  const interests = goals.filter(({ kind }) => kind === 'interest');
  // With a focus area and two interests, page 1 is "Interest 1" and page 2 is "Interest 2". A
  // single interest on the last page stays "Interest 1", which is why the number of interests is
  // checked too. This relies on the second interest being the last goal.
  return interests.length > 1 && index === goals.length - 1 ? 'Interest 2' : 'Interest 1';
}

/**
 * Tells the goals page which goal to open with. It compares positions in the whole list: with a
 * focus area at 0, the interest at 1 is the first one and the interest at 2 is the second.
 */
function openingModeOf(goals: readonly ChosenGoal[], index: number) {
  if (goals[index]?.kind === 'focusArea') return 'focusArea';
  const isFirst = index === goals.findIndex(({ kind }) => kind === 'interest');
  return isFirst ? 'firstInterest' : 'secondInterest';
}

/**
 * The list must not be empty, because Goals reads the current goal without a check.
 * TrainingGoalsTile ensures this by showing NoGoals instead.
 */
interface GoalsProps {
  readonly goals: readonly ChosenGoal[];
  readonly scores: GoalScores;
}

function Goals({ goals, scores }: GoalsProps) {
  const today = useToday();
  // Used for both the rings and the target below them, so they show the same week of the same
  // scores.
  const weekOf = ({ goal }: ChosenGoal) => goalWeek(goal, scores, today);
  const pager = useRef<HTMLDivElement>(null);
  const [index, setIndex] = useState(0);
  // The list can get shorter while a later page is open. With index 2 and two goals left, the page
  // becomes 1 instead of pointing past the end.
  const page = Math.min(index, goals.length - 1);
  const chosen = goals[page]!;
  const hasMore = goals.length > 1;

  // Called by the row when another page comes into view, after a swipe as well as after an arrow.
  // The arrows don't set the index themselves, so a page change isn't logged twice.
  const show = (next: number): void => {
    setIndex(next);
    logAnalyticsEvent('metricsTilePageChanged', { page: pageName(goals, next) });
  };
  /** Wraps the index of a page around: the first page follows the last one. */
  const wrapIndex = (target: number) => (target + goals.length) % goals.length;
  // Names the neighbor for the label of an arrow. The length is added before the remainder because
  // -1 % 3 is -1 in JavaScript: before page 0 of 3 comes (-1 + 3) % 3 = 2.
  const nameAt = (target: number) => goals[wrapIndex(target)]!.goal.name;
  const scrollBy = (pages: number): void => {
    // The element that scrolls is the list inside the row, so the row has to keep rendering a ul.
    // The ref sits on a wrapper around it.
    const row = pager.current!.querySelector('ul')!;
    // On the last of three pages, the right arrow asks for page 3, which wraps to 0, so the row
    // scrolls back to the start.
    scrollToPage(row, wrapIndex(page + pages), scrollBehavior());
  };
  return (
    <>
      <div className={css.header}>
        {hasMore && (
          <CarouselArrowButton
            direction="left"
            label={`${commonTexts.back}: ${nameAt(page - 1)}`}
            testKey="e2e:teg-tile-navigation-left"
            onTap={() => scrollBy(-1)}
          />
        )}
        <div className={css.goal}>
          <span className={css[chosen.kind]}>
            {chosen.kind === 'focusArea' ? goalsTexts.focusArea : detailsTexts.interest}
          </span>
          <h3 className={css.name}>{chosen.goal.name}</h3>
        </div>
        {hasMore && (
          <CarouselArrowButton
            direction="right"
            label={`${commonTexts.next}: ${nameAt(page + 1)}`}
            testKey="e2e:teg-tile-navigation-right"
            onTap={() => scrollBy(1)}
          />
        )}
      </div>
      <div ref={pager}>
        <ContentRow isPager onPageChanged={show}>
          {goals.map((one, position) => (
            <WeeklyGoalProgress
              key={position} // if a new goal were inserted, the browser would scroll along with the old one
              {...one}
              week={weekOf(one)}
              isCurrent={position === page}
            />
          ))}
        </ContentRow>
      </div>
      <WeeklyTarget goal={chosen.goal} week={weekOf(chosen)} />
      {hasMore && <PageDots count={goals.length} current={page} />}
      <AppButton
        size="small"
        kind="secondary"
        fullWidth
        label={homeTexts.viewProgress}
        trailingIcon={<Icon of={ChevronRight} size={16} />}
        cta={{ buttonText: 'Metrics Home View Progress' }}
        onTap={() => goTo('trainingGoals', { openingMode: openingModeOf(goals, page) })}
      />
    </>
  );
}

/** The member's progress this week for each of their goals. */
export function TrainingGoalsTile() {
  const goals = useChosenGoals();
  const scores = useFromStore(selectGoalScores);
  const card = useRef<HTMLDivElement>(null);
  useOnMount(() => logAnalyticsEvent('metricsTileViewed'));
  // Handles requests to bring this card into view. The effect passes the result of open on to
  // React as its cleanup. It needs no dependencies, since the callback reads the ref when it runs.
  useEffect(
    () =>
      trainingGoalCardRequests.open(async () => {
        await painted(); // wait until the home tab has rendered
        // The tile may have been unmounted during the wait, in which case the ref is empty and
        // nothing scrolls.
        card.current?.scrollIntoView({ behavior: scrollBehavior(), block: 'center' });
      }),
    [],
  );
  return (
    <div ref={card}>
      <HomeCard label={homeTexts.yourTargetThisWeek} className={css.tile}>
        <h2 className={css.title}>
          <Icon of={Target} size={16} /> {homeTexts.yourTargetThisWeek}
        </h2>
        <div className={css.content}>
          {goals.length > 0 ? (
            <HomeValue value={scores}>
              {(known) => <Goals goals={goals} scores={known} />}
            </HomeValue>
          ) : (
            <NoGoals />
          )}
        </div>
      </HomeCard>
    </div>
  );
}
