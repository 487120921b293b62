/*
 * Lets the member pick a username and then joins the leaderboards with it. useUsernameField owns
 * the text and the submission, and the callback given to it does the joining. The button at the
 * bottom starts this through submit, and the example ranks show the current text of the field
 * while the member types.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { ExampleRanks } from '#features/leaderboard/ExampleRanks.tsx';
import { joinLeaderboard } from '#features/leaderboard/joinLeaderboard.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { useMemberId } from '#store/member.ts';
import css from './LeaderboardPickUsernameScreen.module.css';
import { useUsernameField } from './useUsernameField.ts';

/** Asks for a username, and adds the member to the leaderboards. */
export function LeaderboardPickUsernameScreen() {
  const userId = useMemberId();
  const { field, submit } = useUsernameField(async (context) => {
    const message = [commonTexts.error, socialTexts.failedToJoinLeaderboard] as const;
    // The await matters: without it, the screen would close before joinLeaderboard has settled. A
    // failure gets the title and text from the message pair above.
    await joinLeaderboard(context, userId).catch(withErrorMessage(message));
    context.close();
  });
  return (
    <PageScaffold
      title={socialTexts.pickUsernameTitle}
      bottom={
        <AppButton
          label={socialTexts.setUsername}
          cta={{ buttonText: socialTexts.setUsername }}
          onTap={submit}
        />
      }
    >
      <p className={css.description}>{socialTexts.pickUsernameDescription}</p>
      <AppTextField {...field} autofocus testKey="e2e:leaderboard-username-input" />
      <div className={css.example}>
        <ExampleRanks username={field.value} />
      </div>
    </PageScaffold>
  );
}
