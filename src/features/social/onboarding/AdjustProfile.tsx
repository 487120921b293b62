import { use, useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertAllSucceeded, assertSuccessOrNotFound } from '#api/request/response.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import type { AppState } from '#models/AppState.ts';
import type { Permissions } from '#models/social/member.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadOwnProfile } from '../editProfile/ownProfileRequests.ts';
import type { ProfileItem } from '../editProfile/ProfileVisibilityEditor.tsx';
import { ProfileVisibilityEditor } from '../editProfile/ProfileVisibilityEditor.tsx';
import { VisibilityToggle } from '../editProfile/VisibilityToggle.tsx';
import { OnboardingStepPage } from './OnboardingStepPage.tsx';
import { OnboardingSteps } from './OnboardingSteps.ts';

const proposed: readonly ProfileItem[] = [
  'streak',
  'workoutCalendar',
  'strengthScore',
  'achievements',
  'leaderboard',
  'volume',
  'workouts',
  'movements',
  'programs',
  'fullName',
  'location',
];
const items: readonly ProfileItem[] = [...proposed, 'age', 'gender'];

/**
 * Loads the profile, whether the member has shared it before, and whether they take part in the
 * leaderboards.
 */
async function loadProposal(userId: string): Promise<true> {
  const options = { params: { userId }, cache: true };
  const [, ...responses] = await Promise.all([
    loadOwnProfile(userId),
    apiRequest(endpoints.userSettings, options),
    apiRequest(endpoints.member, options),
  ]);
  responses.forEach(assertSuccessOrNotFound);
  return true;
}

/**
 * Returns the initial visibility of each item: the saved one if the profile is or was public,
 * otherwise a proposal.
 */
function proposedVisibility({
  userPermissions,
  userSettings,
  optedIntoLeaderboard,
}: Pick<
  AppState,
  'userPermissions' | 'userSettings' | 'optedIntoLeaderboard'
>): Partial<Permissions> {
  const hasShared = userSettings?.hasSharedPublicProfile ?? false;
  const isPublic = userPermissions?.publicProfile === 'public'; // `hasShared` may not be saved yet
  const shown =
    hasShared || isPublic
      ? items.filter((item) => userPermissions?.[item] === 'public')
      : [...proposed, ...(optedIntoLeaderboard ? [] : (['age', 'gender'] as const))];
  return {
    facebookPhoto: userPermissions?.facebookPhoto,
    ...Object.fromEntries(items.map((item) => [item, shown.includes(item) ? 'public' : 'private'])),
    ...(!hasShared && { activity: 'private' }), // a later step asks for it
  };
}

/**
 * Lets the member hide parts of their profile before it becomes public. Nothing is saved until they
 * continue.
 */
export function AdjustProfile() {
  const { goNext } = use(OnboardingSteps);
  const memberId = useMemberId();
  const load = useLoad(loadProposal, memberId);
  // After a failure, `load.result` is from an earlier visit. Since then, the member may have hidden
  // items on another phone.
  const isLoaded = load.busy || load.error !== undefined ? undefined : load.result;
  const proposal = useFromStore(proposedVisibility);
  const [changes, change] = useState<Partial<Permissions>>({});
  const visibility = { ...proposal, ...changes };
  const [saving, save] = useTask(async (context) => {
    await changePermissions(memberId, { ...visibility, publicProfile: 'public' });
    // Without this setting, the step would propose to show the hidden items again.
    assertAllSucceeded(await saveSeenFlag('hasSharedPublicProfile'));
    context.go(goNext);
  }, socialTexts.socialPrivacySettingsError);
  return (
    <OnboardingStepPage
      title={socialTexts.adjustProfileTitle}
      description={socialTexts.adjustProfileDescription}
      button={commonTexts.continueText}
      onContinue={isLoaded && (() => void save())}
      busy={saving.busy}
    >
      <AsyncContent load={load} value={isLoaded}>
        {() => (
          <ProfileVisibilityEditor
            load={load}
            renderToggle={(item, title) => (
              <VisibilityToggle
                item={item}
                title={title}
                isVisible={visibility[item] === 'public'}
                onChange={(isVisible) =>
                  change({ ...changes, [item]: isVisible ? 'public' : 'private' })
                }
              />
            )}
          />
        )}
      </AsyncContent>
    </OnboardingStepPage>
  );
}
