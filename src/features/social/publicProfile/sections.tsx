/*
 * Draws the single sections of a profile from data that is already in the store. Each exported
 * component takes a `userId` and selects its own slice, so nothing here sends the requests for it.
 * Missing data shows as an unknown value or leaves a part out. The `totals` table ties each kind
 * of total to its permission, its field in the statistics and its label, and `totalKinds` lets
 * callers filter the tiles by permission.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ActivityDotsGrid } from '#design/calendar/ActivityDotsGrid.tsx';
import { LeaderboardCaptions, LeaderboardMemberRow } from '#design/cards/LeaderboardMemberRow.tsx';
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { openAchievementDetails } from '#features/achievements/openAchievementDetails.ts';
import { StrengthScoreFigures } from '#features/content/StrengthScoreFigures.tsx';
import { TileFigure } from '#features/content/TileFigure.tsx';
import { useTotalText } from '#features/content/useTotalText.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import { RankFigure } from '#features/leaderboard/RankFigure.tsx';
import { commonTexts } from '#l10n/common.ts';
import { UNKNOWN } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { programsTexts } from '#l10n/programs.ts';
import { socialTexts } from '#l10n/social.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import type { SocialPermission } from '#models/social/member.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { activityDays } from '#store/streak.ts';
import css from './sections.module.css';

// The parts of a profile. Used on the public profile, and when members edit their own.

interface SectionProps {
  readonly userId: string;
}

export const WeekStreak = ({ userId }: SectionProps) => {
  const streak = useFromStore((state) => state.userStreaks?.get(userId)?.currentStreak);
  // With `||`, a streak of 0 is shown as unknown too, just like one that hasn't loaded.
  return <TileFigure value={streak || UNKNOWN} caption={homeTexts.weekStreak} />;
};

/**
 * Shows the activity of the last 30 days. The number of active days is a large figure if `hasTotal`
 * is true, and a small title otherwise.
 */
export function WorkoutCalendar({
  userId,
  hasTotal,
}: SectionProps & { readonly hasTotal: boolean }) {
  // Undefined until the metrics have loaded. The figure then shows an unknown value instead of 0,
  // and the small title is left out.
  const metrics = useFromStore((state) => state.userDailyMetrics?.get(userId));
  const today = useToday();
  const { active, elsewhere } = activityDays(metrics, today);
  return (
    <div className={css.calendar}>
      {hasTotal && (
        <TileFigure value={metrics ? active.size : UNKNOWN} caption={programsTexts.activeDays} />
      )}
      <ActivityDotsGrid
        activeDays={active}
        secondaryDays={elsewhere}
        lastDay={today}
        showTitle={!hasTotal && metrics !== undefined}
      />
    </div>
  );
}

export const StrengthScores = ({ userId }: SectionProps) => (
  <StrengthScoreFigures
    scores={useFromStore((state) => state.currentStrengthScores?.get(userId))}
  />
);

interface BadgesProps extends SectionProps {
  readonly title: string;
  readonly achievements: readonly UserAchievement[];
}

/** Achievements of one kind. Only the member's own can be opened. */
function Badges({ userId, title, achievements }: BadgesProps) {
  // Without ownership there is no tap handler. For the member, `initialPage` is the index in the
  // list given here, so milestones and badges each open with their own list.
  const isOwn = useMemberId() === userId;
  // Leaves out the heading of an empty group. The return must stay below the hook, which has to
  // run on every render.
  if (achievements.length === 0) return null;
  return (
    <section aria-label={title}>
      <h3 className={css.caption}>{title}</h3>
      <ul className={css.badges}>
        {achievements.map((one, initialPage) => (
          <li key={one.achievementId}>
            <Tappable
              feedback="scale"
              className={css.badge}
              onTap={
                isOwn ? () => openAchievementDetails(achievements, { initialPage }) : undefined
              }
            >
              <span className={css.picture}>
                <EarnedBadge entry={one} />
              </span>
              {one.name}
            </Tappable>
          </li>
        ))}
      </ul>
    </section>
  );
}

/** Shows a person's achievements: first milestones, then badges. */
export function Achievements({ userId }: SectionProps) {
  // The fallback is outside the selector, so the selector itself never returns a new array.
  const achievements = useFromStore((state) => state.userAchievements?.get(userId)) ?? [];
  // Undefined if the entry has no `achievement` or if that has no highlight kind. Such entries
  // count as badges.
  const kindOf = ({ achievement }: UserAchievement) => achievement && highlightKindOf(achievement);
  // Sorted by kind in descending order, so a kind 'b' comes before a kind 'a'. Entries of the same
  // kind keep their order from the store, because the sort is stable.
  const milestones = achievements
    .filter((one) => kindOf(one) !== undefined)
    .toSorted((one, other) => kindOf(other)!.localeCompare(kindOf(one)!));
  // The exact opposite of the filter above, so each achievement appears in one of the two groups.
  const badges = achievements.filter((one) => kindOf(one) === undefined);
  return (
    <div className={css.achievements}>
      <Badges userId={userId} title={socialTexts.milestones} achievements={milestones} />
      <Badges userId={userId} title={socialTexts.badges} achievements={badges} />
    </div>
  );
}

export function LeaderboardStanding({ userId }: SectionProps) {
  // The rank and the total both belong to the selected leaderboard, so a new selection changes
  // them together.
  const id = leaderboardSelection.use((state) => state.id);
  const own = useFromStore((state) => state.leaderboardRanks?.get(userId)?.get(id));
  const total = useFromStore((state) => state.totalLeaderboardMembers?.get(id));
  // There are three cases. Without a rank, only the figure appears. A rank of 0 adds the hint, and
  // a rank such as 12 adds the captions and the row. `Boolean` matters here, because React would
  // print a bare 0.
  return (
    <>
      <RankFigure rank={own?.rank} total={total} />
      {own?.rank === 0 && <p className={css.hint}>{homeTexts.leaderboardTileEmptyData}</p>}
      {Boolean(own?.rank) && (
        <div className={css.standing}>
          <LeaderboardCaptions leaderboardId={id} />
          <LeaderboardMemberRow member={own!} isDisabled />
        </div>
      )}
    </>
  );
}

/**
 * The keys must be names of permissions, which `satisfies` checks, because callers look them up in
 * the set of shown permissions. Their order is the order of the tiles. The volume label breaks at
 * its first space.
 */
const totals = {
  volume: { field: 'totalVolume', label: commonTexts.totalVolume.replace(' ', '\n') },
  workouts: { field: 'totalWorkouts', label: commonTexts.totalWorkouts('allCaps') },
  movements: { field: 'totalMovements', label: homeTexts.completedMovements('allCaps') },
  programs: { field: 'totalPrograms', label: homeTexts.totalPrograms('allCaps') },
} as const satisfies Partial<Record<SocialPermission, { field: string; label: string }>>;

type TotalKind = keyof typeof totals;
/**
 * `Object.keys` is typed as returning plain strings, hence the cast.
 */
export const totalKinds = Object.keys(totals) as readonly TotalKind[];

interface ProgressTotalProps extends SectionProps {
  readonly kind: TotalKind;
}

export function ProgressTotal({ userId, kind }: ProgressTotalProps) {
  const { field, label } = totals[kind];
  // The kind 'volume' reads `totalVolume`, for example. The value is undefined while there are no
  // statistics for this person.
  const total = useFromStore((state) => state.statisticTotals?.get(userId)?.[field]);
  const text = useTotalText(total);
  // The test id is derived from the label, so a new label text also changes the id. A label 'A\nB'
  // gives 'a-b' in the middle of it.
  return (
    <span
      data-testid={`e2e:${label.toLowerCase().replace('\n', '-')}-profile-tile`}
      className={css.total}
    >
      <TileFigure value={text} caption={label} />
    </span>
  );
}
