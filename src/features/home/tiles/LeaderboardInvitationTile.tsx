/*
 * Invites the member to the leaderboard with example ranks and one main button, which depends on
 * the username. With a username, the button joins directly, using the member's ID. Without one, it
 * opens the page for picking a username. A second button hides the invitation.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { ExampleRanks } from '#features/leaderboard/ExampleRanks.tsx';
import { joinLeaderboard, reportLeaderboardChoice } from '#features/leaderboard/joinLeaderboard.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { HomeCard } from './HomeCard.tsx';
import css from './LeaderboardInvitationTile.module.css';

/**
 * Updates the store first and doesn't wait for the save, so the tile reacts at once. Hiding is
 * also reported as a choice against joining.
 */
function hide(): void {
  storeActions().hideLeaderboardIntroTile();
  void saveSeenFlag('hasSeenLeaderboardIntroTile');
  reportLeaderboardChoice(false);
}

/** Invites the member to join the leaderboard. */
export function LeaderboardInvitationTile() {
  const member = useFromStore(selectSignedInMember);
  const [, join] = useTask(joinLeaderboard, [
    commonTexts.error,
    socialTexts.failedToJoinLeaderboard,
  ]);
  // No member is signed in, for example after the store was emptied at logout. This return has to
  // stay below the hooks, which must run on each render.
  if (!member) return null;
  const { id, username } = member;
  // The card gets no `onTap`, because its cover would lie over the buttons inside.
  return (
    <HomeCard label={socialTexts.leaderboard} className={css.tile}>
      <ExampleRanks username={username} />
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
