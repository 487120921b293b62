import { ArrowRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useSavedChoice } from '#design/screen/useSavedChoice.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { hasUsername } from '#features/profile/username.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { PrivacyItem } from './parts/PrivacyItem.tsx';
import { loadSocialPrivacy, saveLeaderboardParticipation } from './privacyRequests.ts';
import css from './PrivateSettingsScreen.module.css';

const statusOf = (isPublic: boolean) => (isPublic ? 'public' : 'private');

async function tellIfRefused(saved: Promise<boolean>): Promise<boolean> {
  const isSaved = await saved;
  if (!isSaved) showAppSnackBar(socialTexts.socialPrivacySettingsError);
  return isSaved;
}

function SocialPrivacy() {
  const memberId = useMemberId();
  const visit = useVisit();
  const permissions = useFromStore((state) => state.userPermissions);
  const participates = useFromStore((state) => state.optedIntoLeaderboard) ?? false;

  const [isShared, share] = useSavedChoice(
    'publicProfile',
    permissions?.publicProfile === 'public',
    // Who hides their profile hides what they do, too.
    (isPublic) =>
      changePermissions({
        publicProfile: statusOf(isPublic),
        ...(!isPublic && { activity: 'private' }),
      }),
  );
  const [isActive, showActivity] = useSavedChoice(
    'publicActivity',
    permissions?.activity === 'public',
    (isPublic) => changePermissions({ activity: statusOf(isPublic) }),
  );
  const [isRanked, rank] = useSavedChoice('leaderboards', participates, (takesPart) =>
    saveLeaderboardParticipation(memberId, takesPart),
  );

  const changeProfile = async (isPublic: boolean) => {
    const hasShared = selectFromStore((state) => state.userSettings?.hasSharedPublicProfile);
    // It shares the profile itself, once the member has seen what others will see.
    if (isPublic && !hasShared) return void goTo('socialOnboarding', { flow: 'start' });
    logAnalyticsEvent('publicProfileConfigured', { participation: String(isPublic) });
    await tellIfRefused(share(isPublic));
  };
  const changeActivity = async (isPublic: boolean) => {
    logAnalyticsEvent('activityFeedConfigured', { participation: String(isPublic) });
    await tellIfRefused(showActivity(isPublic));
  };
  const changeRank = async (takesPart: boolean) => {
    if (takesPart && !hasUsername()) {
      await goTo('leaderboardPickUsername', {
        fromWhere: 'Leaderboard Settings',
        fullScreenDialog: true,
      });
      const hasJoined = selectFromStore((state) => state.optedIntoLeaderboard);
      if (visit.aborted || !hasUsername() || hasJoined) return;
    }
    if (!(await tellIfRefused(rank(takesPart)))) return;
    logAnalyticsEvent('leaderboardConfigured', {
      participation: String(takesPart),
      leaderboardEnabled: selectFromStore((state) => state.optedIntoLeaderboard)?.toString(),
    });
  };

  return (
    <>
      <PrivacyItem
        title={settingsTexts.publicProfileSettingTitle}
        description={settingsTexts.publicProfileSettingDescription}
        value={isShared}
        onChange={changeProfile}
      >
        <Tappable
          onTap={() => goTo('publicProfile', { userId: memberId })}
          className={css.viewProfile}
        >
          {settingsTexts.viewProfile}
          <Icon of={ArrowRight} size={16} />
        </Tappable>
      </PrivacyItem>
      <PrivacyItem
        title={settingsTexts.activitySettingTitle}
        description={settingsTexts.activitySettingDescription}
        value={isShared && isActive}
        onChange={isShared ? changeActivity : undefined}
      />
      <PrivacyItem
        title={settingsTexts.leaderboardSettingTitle}
        description={settingsTexts.leaderboardSettingDescription}
        value={isRanked}
        onChange={changeRank}
      />
    </>
  );
}

/** What others may see of the member. */
export function PrivateSettingsScreen() {
  const load = useLoad(loadSocialPrivacy, useMemberId());
  const isKnown = useFromStore(
    ({ userPermissions, optedIntoLeaderboard }) =>
      userPermissions !== undefined && optedIntoLeaderboard !== undefined,
  );
  return (
    <PageScaffold title={settingsTexts.socialPrivacy}>
      <Loaded load={load} value={isKnown || load.result}>
        {() => <SocialPrivacy />}
      </Loaded>
    </PageScaffold>
  );
}
