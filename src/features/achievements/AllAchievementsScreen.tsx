/*
 * Shows a member's milestones as one carousel per category, and the badges as a grid with the
 * earned ones before the locked ones. The screen starts the requests through useLoad, but takes
 * the categories from the store, so what it shows follows the store. Until there are categories,
 * the load status takes their place. The categories are split into sections during rendering, and
 * nothing derived from them is kept in state.
 */
import { useLayoutEffect, useRef } from 'react';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { AchievementCategory } from '#models/progress/achievements.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { EarnedItem, LockedBadge, UpcomingMilestone } from './AchievementItems.tsx';
import { loadAllAchievements } from './achievementRequests.ts';
import { achievementSections } from './achievementSections.ts';
import css from './AllAchievementsScreen.module.css';

/** Width of an item with its margin, in pixels. */
const PITCH = 104;
/** Visible part of the previous item, in pixels. */
const PEEK = 11;
/**
 * Upper limit of upcoming milestones in a carousel. Further ones are cut off.
 */
const UPCOMING = 4;

/** The completed milestones of a category, followed by the next ones. */
function MilestoneCarousel({ category }: { readonly category: AchievementCategory }) {
  // A category may lack nextAchievements. The default lets the row end after the completed
  // milestones.
  const { name, completedAchievements: completed, nextAchievements: next = [] } = category;
  const row = useRef<HTMLUListElement>(null);
  // Scrolls to the last completed milestone before the browser paints, so the row doesn't visibly
  // jump. As the effect depends on the count alone, a new render with the same count keeps the
  // position that the member has scrolled to.
  useLayoutEffect(() => {
    // With 5 completed milestones, this is 4 * 104 - 11 = 405 pixels, which leaves 11 pixels of
    // the fourth one visible. With none, the result is -115, which the browser treats as 0.
    row.current!.scrollLeft = (completed.length - 1) * PITCH - PEEK;
  }, [completed.length]);
  // The keys of completed milestones include the index, because the same achievement id may occur
  // more than once.
  return (
    <ul
      ref={row}
      aria-label={name}
      className={css.carousel}
      data-testid={`e2e:milestone-carousel-${name}`}
    >
      {completed.map((one, index) => (
        <li key={`${one.achievementId} ${index}`}>
          <EarnedItem entries={[one]} />
        </li>
      ))}
      {next.slice(0, UPCOMING).map((one, index) => (
        <li key={one.id}>
          <UpcomingMilestone achievement={one} isNext={index === 0} />
        </li>
      ))}
    </ul>
  );
}

function Sections({ categories }: { readonly categories: readonly AchievementCategory[] }) {
  // The heading of the badges also appears if there are just locked ones, and then counts 0.
  // Without badges of either kind it's left out.
  const { milestones, milestoneCount, badges, badgeCount, lockedBadges } =
    achievementSections(categories);
  return (
    <>
      <h2 className={css.heading} data-testid="e2e:achievements-screen-milestone-counter">
        {summariesTexts.numMilestones(milestoneCount)}
      </h2>
      {milestones.map((one) => (
        <MilestoneCarousel key={one.name} category={one} />
      ))}
      {badges.length + lockedBadges.length > 0 && (
        <h2 className={css.heading} data-testid="e2e:achievements-screen-badge-counter">
          {summariesTexts.numBadges(badgeCount)}
        </h2>
      )}
      <ul className={css.grid}>
        {badges.map((entries) => (
          <li key={entries[0]!.achievementId}>
            <EarnedItem entries={entries} />
          </li>
        ))}
        {lockedBadges.map((one) => (
          <li key={one.id}>
            <LockedBadge achievement={one} />
          </li>
        ))}
      </ul>
    </>
  );
}

/** All achievements that the member has earned or can earn. */
export function AllAchievementsScreen() {
  const load = useLoad(loadAllAchievements, useMemberId());
  // Undefined until the categories are in the store.
  const categories = useFromStore((state) => state.achievementCategories);
  return (
    <PageScaffold title={commonTexts.achievements} testKey="e2e:achievements-screen" edgeToEdge>
      <AsyncContent load={load} value={categories} empty={<LoadStatus load={load} />}>
        {(known) => <Sections categories={known} />}
      </AsyncContent>
    </PageScaffold>
  );
}
