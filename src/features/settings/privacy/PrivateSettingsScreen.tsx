/*
 * Lets the member decide whether others see their profile and activity, and whether they take part
 * in the leaderboards. The outer component loads the permissions and participation, and draws the
 * switches only once these are known or the load has succeeded. Each switch shows its new state at
 * once through an optimistic value, which saves the change and reports it afterwards. The profile
 * and leaderboard switches first pass through a task, because turning them on may need another
 * screen.
 */
import { ArrowRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { saveLeaderboardParticipation } from '#features/leaderboard/joinLeaderboard.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { hasUsername } from '#features/profile/username.ts';
import { selectIsProfilePublic } from '#features/social/selectors.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { PrivacyItem } from './parts/PrivacyItem.tsx';
import { loadSocialPrivacy } from './privacyRequests.ts';
import css from './PrivateSettingsScreen.module.css';

const statusOf = (isPublic: boolean) => (isPublic ? 'public' : 'private');

const failure = socialTexts.socialPrivacySettingsError;

/**
 * Used by the switch after a save and by the onboarding path, so that both log the same event.
 */
const reportProfile = (isPublic: boolean) =>
  logAnalyticsEvent('publicProfileConfigured', { participation: String(isPublic) });

function SocialPrivacy() {
  const memberId = useMemberId();
  const permissions = useFromStore((state) => state.userPermissions);
  // Still undefined if the load succeeded without finding a participation, which counts as not
  // taking part.
  const participates = useFromStore((state) => state.optedIntoLeaderboard) ?? false;

  // Hiding the profile sends both permissions in one change. Sharing it again sends only
  // publicProfile, so the activity stays private until the member turns it on.
  const [isShared, share] = useOptimisticValue('publicProfile', {
    savedValue: useFromStore(selectIsProfilePublic),
    // A private profile also hides the member's activity.
    save: (isPublic) =>
      changePermissions(memberId, {
        publicProfile: statusOf(isPublic),
        ...(!isPublic && { activity: 'private' }),
      }),
    failure,
    onSaved: reportProfile,
  });
  // The switch below shows this value only while the profile is shared. With a private profile it
  // appears off and gets no onChange, which disables it.
  const [isActive, showActivity] = useOptimisticValue('publicActivity', {
    savedValue: permissions?.activity === 'public',
    save: (isPublic) => changePermissions(memberId, { activity: statusOf(isPublic) }),
    failure,
    onSaved: (isPublic) =>
      logAnalyticsEvent('activityFeedConfigured', { participation: String(isPublic) }),
  });
  // Has its own key, like the other two values, so that a failed save reverts only this switch.
  const [isRanked, rank] = useOptimisticValue('leaderboards', {
    savedValue: participates,
    save: (takesPart) => saveLeaderboardParticipation(memberId, takesPart),
    failure,
    // Reads the store when the save is done, because the value captured during rendering may be
    // out of date by then.
    onSaved: (takesPart) =>
      logAnalyticsEvent('leaderboardConfigured', {
        participation: String(takesPart),
        leaderboardEnabled: selectFromStore((state) => state.optedIntoLeaderboard)?.toString(),
      }),
  });

  // Hiding the profile, or sharing it again, goes straight to the save. Sharing it for the first
  // time leads through the onboarding instead.
  const [, changeProfile] = useTask(async (context, isPublic: boolean) => {
    // Read at the moment of the tap, so that an onboarding completed earlier on this screen is
    // taken into account.
    const hasShared = selectFromStore((state) => state.userSettings?.hasSharedPublicProfile);
    if (!isPublic || hasShared) return void share(isPublic); // don't block the next tap during the save
    // The onboarding itself shares the profile, after it has shown what others will see.
    await context.goTo('socialOnboarding', { flow: 'start' });
    // The member can leave the onboarding without sharing, so the store decides whether there is
    // anything to report. This path doesn't call share, whose onSaved would otherwise log the
    // event a second time.
    if (selectFromStore(selectIsProfilePublic)) reportProfile(true);
  });
  // Taking part needs a username, so a member without one is sent to pick it first. Leaving the
  // leaderboards never asks for one.
  const [, changeRank] = useTask(async (context, takesPart: boolean) => {
    if (takesPart && !hasUsername()) {
      await context.goTo('leaderboardPickUsername', {
        fromWhere: 'Leaderboard Settings',
        fullScreenDialog: true,
      });
      const hasJoined = selectFromStore((state) => state.optedIntoLeaderboard);
      // Without a username the member has given up, and the switch stays off. If they have already
      // joined in the meantime, there is nothing left to save.
      if (!hasUsername() || hasJoined) return;
    }
    // Not awaited, so that the task ends at once and the switch can be tapped again during the
    // save.
    void rank(takesPart);
  });

  return (
    <>
      <PrivacyItem
        title={settingsTexts.publicProfileSettingTitle}
        description={settingsTexts.publicProfileSettingDescription}
        value={isShared}
        onChange={(isPublic) => void changeProfile(isPublic)}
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

/** The settings for what other people can see of the member. */
export function PrivateSettingsScreen() {
  const load = useLoad(loadSocialPrivacy, useMemberId());
  // Both values must be present, since one alone would show the other's switch as off. After a
  // load that found nothing they may stay undefined, and then the load's result lets the switches
  // appear.
  const isKnown = useFromStore(
    ({ userPermissions, optedIntoLeaderboard }) =>
      userPermissions !== undefined && optedIntoLeaderboard !== undefined,
  );
  return (
    <PageScaffold title={settingsTexts.socialPrivacy}>
      <AsyncContent load={load} value={isKnown || load.result}>
        {() => <SocialPrivacy />}
      </AsyncContent>
    </PageScaffold>
  );
}
