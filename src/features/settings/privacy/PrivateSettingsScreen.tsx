import { ArrowRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useSavedChoice } from '#design/screen/useSavedChoice.ts';
import { useTask } from '#design/screen/useTask.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { hasUsername } from '#features/profile/username.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { PrivacyItem } from './parts/PrivacyItem.tsx';
import { loadSocialPrivacy, saveLeaderboardParticipation } from './privacyRequests.ts';
import css from './PrivateSettingsScreen.module.css';

const statusOf = (isPublic: boolean) => (isPublic ? 'public' : 'private');

const failure = socialTexts.socialPrivacySettingsError;

function SocialPrivacy() {
  const memberId = useMemberId();
  const permissions = useFromStore((state) => state.userPermissions);
  const participates = useFromStore((state) => state.optedIntoLeaderboard) ?? false;

  const [isShared, share] = useSavedChoice('publicProfile', {
    known: permissions?.publicProfile === 'public',
    // Who hides their profile hides what they do, too.
    save: (isPublic) =>
      changePermissions(memberId, {
        publicProfile: statusOf(isPublic),
        ...(!isPublic && { activity: 'private' }),
      }),
    failure,
    onSaved: (isPublic) =>
      logAnalyticsEvent('publicProfileConfigured', { participation: String(isPublic) }),
  });
  const [isActive, showActivity] = useSavedChoice('publicActivity', {
    known: permissions?.activity === 'public',
    save: (isPublic) => changePermissions(memberId, { activity: statusOf(isPublic) }),
    failure,
    onSaved: (isPublic) =>
      logAnalyticsEvent('activityFeedConfigured', { participation: String(isPublic) }),
  });
  const [isRanked, rank] = useSavedChoice('leaderboards', {
    known: participates,
    save: (takesPart) => saveLeaderboardParticipation(memberId, takesPart),
    failure,
    onSaved: (takesPart) =>
      logAnalyticsEvent('leaderboardConfigured', {
        participation: String(takesPart),
        leaderboardEnabled: selectFromStore((state) => state.optedIntoLeaderboard)?.toString(),
      }),
  });

  const changeProfile = (isPublic: boolean) => {
    const hasShared = selectFromStore((state) => state.userSettings?.hasSharedPublicProfile);
    // It shares the profile itself, once the member has seen what others will see.
    if (isPublic && !hasShared) void goTo('socialOnboarding', { flow: 'start' });
    else void share(isPublic);
  };
  const [, changeRank] = useTask(async (here, takesPart: boolean) => {
    if (takesPart && !hasUsername()) {
      await here.goTo('leaderboardPickUsername', {
        fromWhere: 'Leaderboard Settings',
        fullScreenDialog: true,
      });
      const hasJoined = selectFromStore((state) => state.optedIntoLeaderboard);
      if (!hasUsername() || hasJoined) return;
    }
    void rank(takesPart); // the next tap need not wait for it
  });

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
        onChange={isShared ? (isPublic) => void showActivity(isPublic) : undefined}
      />
      <PrivacyItem
        title={settingsTexts.leaderboardSettingTitle}
        description={settingsTexts.leaderboardSettingDescription}
        value={isRanked}
        onChange={(takesPart) => void changeRank(takesPart)}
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
