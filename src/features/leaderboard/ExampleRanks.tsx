/*
 * Renders three neighboring ranks as a preview: the member at 331, followed by two invented people
 * at 332 and 333. The member's row combines stored profile data with the username passed in, so it
 * changes as that name changes.
 */
import { LeaderboardMemberRow } from '#design/cards/LeaderboardMemberRow.tsx';
import { homeTexts } from '#l10n/home.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import css from './ExampleRanks.module.css';

/**
 * `given` is spread last, so it can replace any default, as the member's own ID does with
 * 'example-331'. The IDs must differ because they serve as React keys.
 */
const example = (rank: number, given: Partial<LeaderboardMember>) =>
  LeaderboardMember.make({
    rank,
    username: '',
    userId: `example-${rank}`,
    score: 0,
    leaderboardId: DAYS_AND_TIME_LEADERBOARD,
    ...given,
  });

/**
 * January 1 keeps the age constant for the whole year: in 2026, 20 years give 2006-01-01.
 */
const yearsAgo = (years: number) => parseDateTime(`${new Date().getFullYear() - years}-01-01`);

const others = [
  example(332, { username: 'lift.with.leo', sex: 'male', dateOfBirth: yearsAgo(20) }),
  example(333, { username: 'strong.sam', sex: 'female', dateOfBirth: yearsAgo(30) }),
];

/** Shows how the member would appear on a leaderboard with this username. */
export function ExampleRanks({ username }: { readonly username: string | undefined }) {
  const { id = '', gender, dateOfBirth = '' } = useFromStore(selectSignedInMember) ?? {};
  // `||` rather than `??` makes an emptied username fall back to the placeholder too.
  const self = example(331, {
    userId: id,
    username: username || homeTexts.yourUsername,
    sex: gender,
    dateOfBirth: parseDateTime(dateOfBirth),
  });
  // `inert` keeps the rows out of reach of taps, keyboard focus and screen readers.
  return (
    <div inert className={css.ranks}>
      {[self, ...others].map((one) => (
        <LeaderboardMemberRow key={one.userId} isDisabled member={one} />
      ))}
    </div>
  );
}
