/*
 * Shows members and coaches in the forms they take across the app, from a bare avatar to a
 * leaderboard row. The people are made up here and passed in as props. They are chosen for what
 * strains a layout: names that are too long, missing or made of emoji, and ranks of very different
 * widths.
 */
import { AvatarStack } from '#design/cards/AvatarStack.tsx';
import { TappableCoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { CoachHeaderRow } from '#design/cards/CoachHeaderRow.tsx';
import { LeaderboardCaptions, LeaderboardMemberRow } from '#design/cards/LeaderboardMemberRow.tsx';
import type { MemberFace } from '#design/cards/MemberAvatar.tsx';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { RingedAvatar } from '#design/cards/RingedAvatar.tsx';
import { MemberRow } from '#features/social/members/MemberRow.tsx';
import { Coach } from '#models/catalogue/coach.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { User } from '#models/social/member.ts';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

/**
 * The faces have in turn a username, a full name, an emoji joined from several code points, and
 * nothing but an id. Their order counts: the first sample pairs them by index with the sizes 24,
 * 40, 64 and 120, so a fifth member would need a fifth size.
 */
const members: readonly MemberFace[] = [
  { userId: 'ada', username: 'ada' },
  { userId: 'bo', firstName: 'Bo', lastName: 'Lindqvist' },
  { userId: 'cleo', username: '👩‍👩‍👧 cleo' },
  { userId: 'dan' },
];
/**
 * One is followed and one is not, so both states of the row can be seen.
 */
const users = [
  User.make({ userId: 'ada', username: 'ada', firstName: 'Ada', following: true }),
  User.make({ userId: 'bo', username: 'a.name.that.is.much.too.long.for.a.row', following: false }),
];
const coach = Coach.make({
  id: 'mara',
  name: 'Mara Castellanos-Oyelaran (Guest)',
  assetId: 'coach-mara',
});
/**
 * Builds an entry from defaults, with `more` spread last so that it wins. That also goes for a key
 * given as undefined, which is how 'dan' loses the default date of birth. The username doubles as
 * `userId`, which becomes the React key of the row, so usernames must differ.
 */
const ranked = (rank: number, username: string, more: Partial<LeaderboardMember> = {}) =>
  LeaderboardMember.make({
    rank,
    username,
    userId: username,
    score: 0,
    leaderboardId: DAYS_AND_TIME_LEADERBOARD,
    totalDays: 30,
    totalDuration: 13_342,
    dateOfBirth: parseDateTime('1990-05-12T00:00:00Z'),
    ...more,
  });
/**
 * Drawn in this order, without sorting by rank. The ranks range from one digit to five, and 'eve'
 * with rank 0 takes all the other defaults.
 */
const rows = [
  ranked(1, 'ada', { sex: 'female' }),
  ranked(12, 'a.name.that.is.much.too.long.for.a.leaderboard', { totalDays: 4, totalDuration: 75 }),
  ranked(12_345, 'dan', { totalDays: 1, totalDuration: 0, dateOfBirth: undefined }),
  ranked(0, 'eve'),
];

/**
 * In the stacks, `slice` stops at the end of the list: a count of 1 passes one face and 2 passes
 * two, but 1,234 passes the four there are, while `count` still says 1,234. The second ringed
 * avatar has no member at all.
 */
export const PeopleSamples = () => (
  <SampleGroup title="People">
    <Sample title="Members">
      {members.map((member, index) => (
        <MemberAvatar key={member.userId} member={member} size={[24, 40, 64, 120][index]!} />
      ))}
    </Sample>
    <Sample title="In the middle of a page">
      <RingedAvatar member={members[0]} size={160} />
      <RingedAvatar member={undefined} size={160} />
    </Sample>
    <Sample title="One, two and many">
      {[1, 2, 1_234].map((count) => (
        <AvatarStack key={count} members={members.slice(0, count)} count={count} label="Friends" />
      ))}
    </Sample>
    <Sample title="On a leaderboard">
      <div style={{ width: '100%' }}>
        <LeaderboardCaptions leaderboardId={DAYS_AND_TIME_LEADERBOARD} />
        {rows.map((member) => (
          <LeaderboardMemberRow key={member.userId} member={member} />
        ))}
      </div>
    </Sample>
    <Sample title="In a list">
      <PageWide>
        {users.map((user) => (
          <MemberRow key={user.userId} user={user} context="search" canBlock />
        ))}
      </PageWide>
    </Sample>
    <Sample title="A coach">
      <TappableCoachAvatar coach={coach} size={48} />
      <CoachHeaderRow coach={coach} />
    </Sample>
  </SampleGroup>
);
