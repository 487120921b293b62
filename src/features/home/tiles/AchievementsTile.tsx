/*
 * Shows the total number of achievements on a card, with badges for the next milestones followed
 * by the completed ones. The total and the milestones come from the store, where they load with
 * the home tab. A tap on the card or on the cover over a long list of badges opens the page with
 * all achievements.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AchievementBadge } from '#design/figures/AchievementBadge.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import {
  completedMilestoneLabel,
  nextMilestoneLabel,
} from '#features/achievements/milestoneLabels.ts';
import { TileFigure } from '#features/content/TileFigure.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import type { Achievement } from '#models/progress/achievements.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { selectMilestoneProgress } from '#store/selectors.ts';
import css from './AchievementsTile.module.css';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';

/** Returns the next milestones and the latest completed ones. */
const selectMilestones = createMemoizedSelector(
  ({ achievementStats: stats, achievementCategories: categories = [] }) => {
    const earned = categories.flatMap((one) => one.completedAchievements);
    const completed = (stats?.completedMilestones ?? []).flatMap(
      ({ achievement, achievementId }) => {
        // A completed milestone may come with only an ID. Its achievement is then looked up among
        // the completed ones of all categories, and the milestone is left out if it isn't there,
        // for example while the categories are still undefined.
        const known =
          achievement ?? earned.find((one) => one.achievement?.id === achievementId)?.achievement;
        return known ? [known] : [];
      },
    );
    return { next: stats?.nextMilestones ?? [], completed };
  },
);

interface BadgeProps {
  readonly achievement: Achievement;
  readonly label: string;
  readonly isNext?: boolean;
}

const Badge = ({ achievement, label, isNext = false }: BadgeProps) => (
  <li className={css.badge}>
    <span className={css.picture}>
      <AchievementBadge achievement={achievement} state={isNext ? 'next' : 'earned'} />
    </span>
    <span className={css.label}>
      <FittedText lines={1} smallest={8} sizeGroup="milestones">
        {label}
      </FittedText>
    </span>
  </li>
);

/**
 * A component of its own, because the label needs a hook, and hooks can't be called in a loop over
 * a list whose length changes.
 */
function NextBadge({ achievement }: { readonly achievement: Achievement }) {
  const label = useFromStore((state) =>
    nextMilestoneLabel(achievement, selectMilestoneProgress(state)),
  );
  return <Badge isNext achievement={achievement} label={label} />;
}

const openAll = () => goTo('allAchievements', {});

/** The number of achievements, with the next and the latest milestones. */
export function AchievementsTile() {
  const total = useFromStore((state) => state.achievementStats?.totalAchievements);
  const { next, completed } = useFromStore(selectMilestones);
  // The prefix keeps the keys distinct if an achievement is in both lists.
  const badges = [
    ...next.map((one) => <NextBadge key={`next ${one.id}`} achievement={one} />),
    ...completed.map((one) => (
      <Badge key={one.id} achievement={one} label={completedMilestoneLabel(one)} />
    )),
  ];
  // Two next and one completed milestone make 3 badges and use the plain layout. One more switches
  // to the other layout with the cover.
  const hasMany = badges.length > 3;
  // Without a total, `HomeValue` shows a spinner or a retry button, and there are no badges. A
  // total of 0 is shown as a number, but also without badges, even if next milestones are known.
  // The `!!` keeps React from rendering that 0 a second time.
  return (
    <HomeCard
      label={commonTexts.achievements}
      testKey="AchievementsTile"
      className={css.tile}
      onTap={openAll}
    >
      <HomeValue value={total}>
        {(known) => (
          <TileFigure value={formatWholeNumber(known)} caption={homeTexts.totalAchievements} />
        )}
      </HomeValue>
      {!!total && badges.length > 0 && (
        <div className={hasMany ? css.many : css.few}>
          <ul className={css.badges}>
            {badges}
            {hasMany && (
              // Hidden from keyboards and screen readers, because the card opens the same page.
              <li aria-hidden className={css.cover}>
                <Tappable feedback="none" tabIndex={-1} onTap={openAll} />
              </li>
            )}
          </ul>
        </div>
      )}
    </HomeCard>
  );
}
