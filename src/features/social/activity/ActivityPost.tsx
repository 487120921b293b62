/*
 * Renders one workout of a feed as an optional owner panel, the workout card and a reaction row.
 * In the `following` context, achievements become pages that scroll sideways before the card;
 * elsewhere the card shows them itself. The panel and the reactions also depend on whether the
 * member's own profile is public, which is read from the store.
 */
import { useState } from 'react';
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { visiblePageIndex } from '#design/measure/visiblePage.ts';
import { ActivityUserPanel } from '#features/content/ActivityUserPanel.tsx';
import { ActivityWorkoutCard } from '#features/content/ActivityWorkoutCard.tsx';
import { formatDate } from '#l10n/format.ts';
import { activityCardDisplayTitle } from '#l10n/records/workoutTitles.ts';
import type { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import type { User } from '#models/social/member.ts';
import type { ReactionPanelEventContext } from '#models/telemetry/eventNames.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectMemberAchievements } from '#store/selectors.ts';
import { totalReactions } from '../reactions/reactionMetrics.ts';
import { ReactionRow } from '../reactions/ReactionRow.tsx';
import { selectIsProfilePublic } from '../selectors.ts';
import css from './ActivityPost.module.css';

interface ActivityPostProps {
  readonly activity: WorkoutActivityCard;
  /** The id of the person who did the workout. */
  readonly ownerId: string;
  /** Shows this person and their activity above the workout. */
  readonly owner?: User | undefined;
  /**
   * Decides where achievements appear and whether a post without reactions still has a reaction
   * row.
   */
  readonly context: ReactionPanelEventContext;
  readonly breadcrumbs: EventBreadcrumbs;
}

interface AchievementPageProps {
  readonly entry: UserAchievement;
  /** Start of the workout. */
  readonly date: DateTime | undefined;
}

const AchievementPage = ({ entry, date }: AchievementPageProps) => (
  <div className={css.achievement}>
    {date !== undefined && <span className={css.date}>{formatDate(date, 'EEE, MMM d')}</span>}
    <span className={css.badge}>
      <EarnedBadge entry={entry} />
    </span>
    {entry.name}
  </div>
);

/** Shows each achievement on its own page, before the workout itself. */
function Pages({ activity, ownerId, context, breadcrumbs }: ActivityPostProps) {
  // Index of the page in view, updated while scrolling and used only for the dots. Rounding
  // switches the dot halfway between two pages, so 0.6 already counts as page 1.
  const [current, show] = useState(0);
  // Used only if the activity has no list of its own. An empty list on the activity counts as an
  // answer and isn't replaced, because `??` falls back only on null and undefined.
  const own = useFromStore(selectMemberAchievements) ?? [];
  // Only activities of friends contain achievements. Those of the member are in the store.
  const earned =
    activity.achievements ?? own.filter((one) => one.workoutActivityId === activity.id);
  // Has to stay the opposite of `showsAchievements` below. Otherwise achievements would appear
  // twice or not at all.
  const hasPages = context === 'following';
  const achievements = hasPages ? earned : [];
  const card = (
    <ActivityWorkoutCard
      activity={activity}
      userId={ownerId}
      breadcrumbs={breadcrumbs}
      showsAchievements={!hasPages}
    />
  );
  // Without achievement pages the card stands alone, with neither a scroll area nor dots. This
  // return has to come after the hooks above, since React needs them to run in the same order on
  // each render.
  if (achievements.length === 0) return <div className={css.page}>{card}</div>;
  // The card is the last page and adds one to the count: two achievements give three dots, and the
  // card has index 2.
  return (
    <>
      <div
        className={css.pages}
        onScroll={({ currentTarget }) => show(Math.round(visiblePageIndex(currentTarget)))}
      >
        {achievements.map((one) => (
          <AchievementPage key={one.achievementId} entry={one} date={activity.beginTime} />
        ))}
        <div className={css.page}>{card}</div>
      </div>
      <div className={css.dots}>
        <PageDots count={achievements.length + 1} current={current} />
      </div>
    </>
  );
}

/** A workout in a feed, with its reactions. */
export function ActivityPost(post: ActivityPostProps) {
  const { activity, ownerId, owner, context, breadcrumbs } = post;
  // Concerns the member who is looking, not the owner of the workout. With a hidden profile they
  // see neither the owner panel nor reactions.
  const isPublic = useFromStore(selectIsProfilePublic);
  // The empty key only keeps the lookup valid for an activity without an id. Its result doesn't
  // matter then, because the row below requires an id.
  const metric = useFromStore((state) => state.reactionMetrics?.get(activity.id ?? ''));
  // In the `you` context the row appears only once there is at least one reaction. In other
  // contexts it appears even at zero.
  const hasReactions = context !== 'you' || totalReactions(metric) > 0;
  return (
    <article className={css.post}>
      {isPublic && owner && (
        <ActivityUserPanel user={owner} activity={activity} breadcrumbs={breadcrumbs} />
      )}
      <div className={css.content}>
        <Pages {...post} />
      </div>
      {isPublic && hasReactions && activity.id !== undefined && (
        <ReactionRow
          about={activityCardDisplayTitle(activity)}
          activityId={activity.id}
          ownerId={ownerId}
          workoutId={activity.workoutId}
          context={context}
        />
      )}
    </article>
  );
}
