/*
 * Draws one member's line on a leaderboard, with avatar, name, facts and figures, and the captions
 * that go above such lines. The days appear only on the leaderboard with the id
 * `DAYS_AND_TIME_LEADERBOARD`, and the row, its spoken text and the captions each test for that
 * id, so a change to the condition has to be made in all three. A rank of 0 means that the member
 * has no rank, and replaces the figures with a text. A tap opens the member's public profile and
 * hands over the data that is already known.
 */
import { UserRoundCheck } from 'lucide';
import { formatTotalTime, formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { listedName, memberFactsLine, spokenMemberFacts } from '#l10n/memberFacts.ts';
import { socialTexts } from '#l10n/social.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { DAYS_AND_TIME_LEADERBOARD, leaderboardMemberAge } from '#models/social/leaderboard.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsFollowed, useMemberId } from '#store/member.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import { LeaderboardAvatar } from './LeaderboardAvatar.tsx';
import css from './LeaderboardMemberRow.module.css';

interface LeaderboardMemberRowProps {
  readonly member: LeaderboardMember;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** Disables the tap, for examples that have no profile page. */
  readonly isDisabled?: boolean | undefined;
}

const figureStyle = 'textStyleNumber18Bold';

/**
 * Multiplies the duration by 60 for the formatter, so 185 is passed on as 11100. The `&&` passes
 * undefined and 0 on as they are; without it, undefined would become NaN.
 */
const timeOf = ({ totalDuration }: LeaderboardMember): string =>
  formatTotalTime(totalDuration && totalDuration * 60);

/** Returns the row as text for screen readers, such as "121, AlexS, Female 30s, 12 days, 3h 5m". */
function spokenRow(member: LeaderboardMember, isFollowed: boolean): string {
  // Parts that don't apply are false or empty and are filtered out, so no stray commas remain. A
  // member with rank 0 is read without number and days, and ends with the text for no workouts.
  const { sex, rank, leaderboardId, totalDays } = member;
  const hasDays = leaderboardId === DAYS_AND_TIME_LEADERBOARD && totalDays !== undefined;
  return [
    rank > 0 && formatWholeNumber(rank),
    listedName(member),
    isFollowed && socialTexts.following,
    spokenMemberFacts(sex, leaderboardMemberAge(member)),
    rank > 0 && hasDays && socialTexts.numDays(totalDays),
    rank > 0 ? timeOf(member) : socialTexts.noWorkouts,
  ]
    .filter(Boolean)
    .join(', ');
}

/** The member's workout days and time in the last 30 days. `LeaderboardCaptions` labels them. */
function Figures({ member }: { readonly member: LeaderboardMember }) {
  const { rank, leaderboardId, totalDays, totalDuration } = member;
  // Must come before the check of the rank: a member whose record has no figures at all shows
  // nothing here, rather than the claim that they haven't worked out.
  if (totalDays === undefined && totalDuration === undefined) return null;
  if (rank === 0)
    return <span className={`${css.none} ${figureStyle}`}>{socialTexts.noWorkouts}</span>;
  return (
    <>
      {leaderboardId === DAYS_AND_TIME_LEADERBOARD && (
        <span className={`${css.days} ${figureStyle}`}>{totalDays}</span>
      )}
      <span className={`${css.time} ${figureStyle}`}>{timeOf(member)}</span>
    </>
  );
}

export function LeaderboardMemberRow({
  member,
  breadcrumbs,
  isDisabled = false,
}: LeaderboardMemberRowProps) {
  const { userId, rank, sex } = member;
  const isFollowed = useFromStore(selectIsFollowed(userId));
  // Highlights the signed-in member's own row.
  const isMe = useMemberId() === userId;
  const age = leaderboardMemberAge(member);
  // The profile page receives the record with two additions: `sex` under the name `gender`, and
  // the computed age.
  const named = { ...member, gender: sex, age };
  return (
    <Tappable
      feedback="ripple"
      label={spokenRow(member, isFollowed)}
      className={`${css.row} ${isMe ? css.me : ''}`}
      onTap={
        isDisabled
          ? undefined
          : () => goTo('publicProfile', { userId, extra: { breadcrumbs, member: named } })
      }
    >
      <LeaderboardAvatar member={member} rank={rank} />
      <span className={css.member}>
        <span className={css.name}>
          <span>{listedName(member)}</span>
          {isFollowed && <Icon of={UserRoundCheck} size={12} label={socialTexts.following} />}
        </span>
        <span className={css.facts}>{memberFactsLine(sex, age)}</span>
      </span>
      <Figures member={member} />
    </Tappable>
  );
}

/** The captions above the numbers of the `LeaderboardMemberRow`s. */
export const LeaderboardCaptions = ({
  leaderboardId,
}: Pick<LeaderboardMember, 'leaderboardId'>) => (
  <div className={css.captions}>
    {leaderboardId === DAYS_AND_TIME_LEADERBOARD && (
      <span className={css.days}>{homeTexts.days}</span>
    )}
    <span className={css.time}>{homeTexts.time}</span>
  </div>
);
