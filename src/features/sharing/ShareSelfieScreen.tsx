/*
 * Gets the photos of a workout and hands them to `ShareSelfies`, which does the saving, sharing
 * and deleting. Photos given with the navigation take the same path through `useLoad` and
 * `AsyncContent` as requested ones, so the page has one way to show its content and one reload
 * button for the empty state. The header button opens a message about privacy and leaves the
 * photos as they are.
 */
import { Info } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useMemberId } from '#store/member.ts';
import { ShareSelfies } from './parts/ShareSelfies.tsx';
import { loadSelfies } from './selfieRequests.ts';

const explainPrivacy = () =>
  showAppModal({
    title: sharingTexts.aboutYourPrivacy,
    message: sharingTexts.aboutYourPrivacyDescription,
    buttons: [{ label: commonTexts.gotIt }],
  });

/**
 * Shows the photos of a workout, to save or share them: new ones from the phone, or those from the
 * trainer.
 */
export function ShareSelfieScreen(props: PageProps<'shareSelfie'>) {
  // `ShareSelfies` also passes its photos here as `extra` when it opens this page again, so photos
  // that exist only on the phone aren't lost.
  const { extra: selfies, selectedOverlayName } = props;
  // An empty list in `extra` still counts as given, because `??` starts a request only for null or
  // undefined.
  const load = useLoad(async (userId) => selfies ?? loadSelfies(userId), useMemberId());
  return (
    <PageScaffold
      testKey="e2e:share-selfie-screen"
      title={sharingTexts.shareWorkoutPhoto}
      rightActions={
        <HeaderAction label={commonTexts.info} onTap={() => void explainPrivacy()}>
          <Icon of={Info} />
        </HeaderAction>
      }
    >
      <AsyncContent
        load={load}
        value={load.result}
        empty={
          <EmptyState title={sharingTexts.noFilesToShare}>
            <AppButton label={commonTexts.tryAgain} onTap={load.reload} />
          </EmptyState>
        }
      >
        {(shown) => <ShareSelfies selfies={shown} filter={selectedOverlayName} />}
      </AsyncContent>
    </PageScaffold>
  );
}
