import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { Challenge } from '#models/schedule/challenge.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ChallengeProgressRing } from './ChallengeProgressRing.tsx';
import { selectOfferedChallenge } from './newMemberChallenge.ts';
import css from './NewMemberChallengePromptScreen.module.css';

const loadChallenges = (userId: string) =>
  apiRequest(endpoints.availableChallenges, { params: { userId }, cache: true });

interface InvitationProps {
  readonly challenge: Challenge;
  readonly close: () => void;
}

function Invitation({ challenge, close }: InvitationProps) {
  const userId = useMemberId();
  const [joining, join] = useTask(async (context) => {
    const body = { challengeId: challenge.id };
    assertSuccess(await apiPost(endpoints.joinChallenge, { params: { userId }, body }));
    context.close();
  }, programsTexts.joinChallengeError);
  return (
    <div className={css.invitation}>
      <div className={css.ground}>
        <ChallengeProgressRing isLarge filled={1} isAnimated />
      </div>
      <p className={css.caption}>{homeTexts.challenge}</p>
      <PageHeading className={css.name}>{challenge.name}</PageHeading>
      <p className={css.description}>{challenge.description}</p>
      <AppButton
        label={programsTexts.countMeIn}
        minWidth={189}
        loading={joining.busy}
        onTap={() => void join()}
        cta={{ buttonText: programsTexts.countMeIn }}
      />
      <AppButton
        kind="secondary"
        label={commonTexts.noThanks}
        minWidth={189}
        onTap={close}
        cta={{ buttonText: commonTexts.noThanks }}
      />
    </div>
  );
}

/** Invites a new member to their first challenge. */
export function NewMemberChallengePromptScreen({ close }: PageProps<'newMemberChallengePrompt'>) {
  const load = useLoad(loadChallenges, useMemberId());
  const challenge = useFromStore(selectOfferedChallenge);
  const isOver =
    useFromStore((state) => state.availableChallenges !== undefined) && !challenge && !load.busy;
  useEffectWhen(isOver, close); // already joined, and opened by URL
  return (
    <PageScaffold
      leftAction={null}
      className={css.page}
      header={
        <AsyncContent load={load} value={challenge}>
          {(known) => <Invitation challenge={known} close={() => close()} />}
        </AsyncContent>
      }
    />
  );
}
