import { AppButton } from '#design/buttons/AppButton.tsx';
import { LeaderboardMemberRow } from '#design/cards/LeaderboardMemberRow.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { saveSeen } from '#features/profile/saveSeen.ts';
import { joinLeaderboard, reportLeaderboardChoice } from '#features/social/joinLeaderboard.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { HomeCard } from './HomeCard.tsx';
import css from './LeaderboardInvitationTile.module.css';

const example = (rank: number, given: Partial<LeaderboardMember>) =>
  LeaderboardMember.make({
    rank,
    username: '',
    userId: `example-${rank}`,
    score: 0,
    leaderboardId: DAYS_AND_TIME_LEADERBOARD,
    ...given,
  });

const yearsAgo = (years: number) => parseDateTime(`${new Date().getFullYear() - years}-01-01`);

const others = [
  example(332, { username: 'lift.with.leo', sex: 'male', dateOfBirth: yearsAgo(20) }),
  example(333, { username: 'strong.sam', sex: 'female', dateOfBirth: yearsAgo(30) }),
];

function hide(): void {
  storeActions().hideLeaderboardIntroTile();
  void saveSeen('hasSeenLeaderboardIntroTile');
  reportLeaderboardChoice(false);
}

/** Invites the member to compare themselves with others. */
export function LeaderboardInvitationTile() {
  const member = useFromStore(selectSignedInMember);
  const [, join] = useTask((here, userId: string) => joinLeaderboard(here, userId));
  if (!member) return null;
  const { id, username, gender } = member;
  const self = example(331, {
    userId: id,
    username: username || homeTexts.yourUsername,
    sex: gender,
    dateOfBirth: parseDateTime(member.dateOfBirth ?? ''),
  });
  return (
    <HomeCard label={homeTexts.leaderboardTile} className={css.tile}>
      <div inert className={css.rows}>
        {[self, ...others].map((one) => (
          <LeaderboardMemberRow key={one.userId} leadsNowhere member={one} />
        ))}
      </div>
      <h2 className={css.title}>{homeTexts.leaderboardOptedOutHeader}</h2>
      <p className={css.description}>
        {username
          ? homeTexts.leaderboardIntroDescription
          : homeTexts.leaderboardOptedOutDescription}
      </p>
      {username ? (
        <AppButton
          label={homeTexts.joinLeaderboard}
          cta={{ buttonText: homeTexts.joinLeaderboard }}
          onTap={() => void join(id)}
        />
      ) : (
        <AppButton
          label={homeTexts.pickUsername}
          cta={{
            buttonText: homeTexts.pickUsername,
            destination: 'Leaderboard: Pick Username',
          }}
          onTap={() =>
            goTo('leaderboardPickUsername', {
              fromWhere: 'Home Screen Title',
              fullScreenDialog: true,
            })
          }
        />
      )}
      <AppButton kind="text" label={commonTexts.hide} onTap={hide} />
    </HomeCard>
  );
}
