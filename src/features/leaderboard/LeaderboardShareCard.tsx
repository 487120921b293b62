/*
 * Renders the picture of a member's place on one leaderboard. It gets only the id of the
 * leaderboard and reads the rank, the totals and the number of participants from the store, so it
 * requests nothing itself. The line with the workout days appears only for
 * DAYS_AND_TIME_LEADERBOARD, while the workout time is shown for each leaderboard.
 */
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { NameAndDate } from '#features/sharing/cards/NameAndDate.tsx';
import { formatDate, formatTotalTime, formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectMemberLeaderboardRanks } from '#store/selectors.ts';
import css from './LeaderboardShareCard.module.css';

/** Shows the member's rank in the last 30 days, as a square of 320 pixels. */
export function LeaderboardShareCard({ leaderboardId }: { readonly leaderboardId: string }) {
  // Undefined while the store has no ranks, or none for this leaderboard. The card still renders
  // then, because the destructuring below falls back to an empty object.
  const own = useFromStore(selectMemberLeaderboardRanks)?.get(leaderboardId);
  const total = useFromStore((state) => state.totalLeaderboardMembers?.get(leaderboardId));
  // The last day of the period, which counts as one of the 30. If today is 30 June, going back 29
  // days gives 1 June, so the dates match the "/30" below.
  const today = dayOf(now());
  // The duration is multiplied by 60 below, and without the default a missing one would become
  // NaN.
  const { rank, totalDays, totalDuration = 0 } = own ?? {};
  return (
    <div className={css.card}>
      <Logo className={css.logo} />
      <div className={css.place}>
        <MemberAvatar size={64} />
        <div>
          <h2 className={css.title}>{socialTexts.leaderboard}</h2>
          <p data-testid="e2e:leaderboard-share-rank-text">
            <span className={css.rank}>{formatWholeNumber(rank)}</span>{' '}
            <span className={css.total}>{socialTexts.ofX(formatWholeNumber(total))}</span>
          </p>
          <p className={css.dates}>
            {formatDate(dayAfter(today, -29), 'MMM d')} - {formatDate(today, 'MMM d')}
          </p>
        </div>
      </div>
      <dl className={css.figures}>
        {leaderboardId === DAYS_AND_TIME_LEADERBOARD && (
          <div className={css.line}>
            <dt className={css.label}>{socialTexts.workoutDays}</dt>
            <dd className={css.value}>
              {formatWholeNumber(totalDays)}
              <small>/30</small>
            </dd>
          </div>
        )}
        <div className={css.line}>
          <dt className={css.label}>{socialTexts.workoutTime}</dt>
          <dd className={css.value}>{formatTotalTime(totalDuration * 60)}</dd>
        </div>
      </dl>
      <NameAndDate at={now()} />
    </div>
  );
}
