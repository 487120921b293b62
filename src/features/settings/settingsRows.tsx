/*
 * Builds the settings menu as a list of rows in display order, each with a test key, a title and
 * what a tap does. The rows depend only on the circumstances passed in, so nothing is looked up
 * here. A row that doesn't apply is left in the list as false, which the caller has to skip. Most
 * taps navigate to a screen, while others open the shop, the body scan or a tool, or log the
 * member out.
 */
import { shopUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import type { SettingsRow } from '#design/screen/SettingsList.tsx';
import { logOut } from '#features/account/logOut.ts';
import { openBodyScan } from '#features/bodyScan/openBodyScan.ts';
import { openDeveloperTools } from '#features/developerTools/openDeveloperTools.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import { goTo } from '#navigation/navigator.ts';

/**
 * The address is built at the tap rather than when the menu is drawn.
 */
const openAccessories = () =>
  openExternalUrl(shopUrl('/collections/accessories'), { kind: 'wexalAccessories' });

/** Opens the feedback page, which is loaded on demand because only testers use it. */
async function openFeedback(): Promise<void> {
  // The import is repeated at each tap, but the module is loaded and evaluated only once.
  const feedback = await import('#features/developerTools/feedback/sendDeveloperFeedback.ts');
  await feedback.sendDeveloperFeedback();
}

/**
 * Each flag only adds or removes rows; the order of the others stays the same.
 */
interface Circumstances {
  /**
   * The profile row shows the username. If that is missing or empty, it shows the first and last
   * name instead.
   */
  readonly member: UserInfo;
  /**
   * Removes five rows: profile, body measurements, social privacy, connected apps and Lumero.
   */
  readonly isClinicAccount: boolean;
  /**
   * Not enough by itself: the row for body measurements also requires that the account isn't a
   * clinic account.
   */
  readonly hasBodyScan: boolean;
  /**
   * Applies to clinic accounts as well, unlike the body scan.
   */
  readonly hasMobilityAssessment: boolean;
  /**
   * Decides whether the feedback row exists, and so whether its code can be loaded from this menu.
   */
  readonly hasFeedback: boolean;
  readonly hasDeveloperTools: boolean;
}

/**
 * Returns the rows of the settings menu. Members of a clinic have no social features and can't
 * connect apps.
 */
export const settingsRows = ({
  member,
  isClinicAccount,
  hasBodyScan,
  hasMobilityAssessment,
  hasFeedback,
  hasDeveloperTools,
}: Circumstances): readonly (SettingsRow | false)[] => [
  !isClinicAccount && {
    testKey: 'e2e:profile_item',
    title: member.username || joinFirstAndLastName(member),
    facts: [settingsTexts.viewPublicProfile],
    leading: <MemberAvatar size={48} />,
    // Passes the member's own id, because the page can show any member's profile. The breadcrumbs
    // tell it that the visit came from the Home tab.
    onTap: () =>
      goTo('publicProfile', {
        userId: member.id,
        extra: { breadcrumbs: { fromWhereTab: 'Home' } },
      }),
  },
  !isClinicAccount &&
    hasBodyScan && {
      testKey: 'e2e:bodygram_item',
      title: (
        <>
          <TagChip text={commonTexts.newString} />
          {settingsTexts.bodyMeasurements}
        </>
      ),
      facts: [settingsTexts.bodyMeasurementsProcessDescription],
      size: 'large',
      onTap: openBodyScan,
    },
  hasMobilityAssessment && {
    testKey: 'e2e:mobility_assessment',
    title: commonTexts.mobilityAssessment,
    onTap: () => goTo('mobilityAssessment', {}),
  },
  {
    testKey: 'e2e:account_item',
    title: settingsTexts.account,
    onTap: () => goTo('accountSettings', {}),
  },
  {
    testKey: 'e2e:body_and_health_item',
    title: settingsTexts.bodyAndHealth,
    onTap: () => goTo('bodyAndHealth', {}),
  },
  {
    testKey: 'e2e:recommendations_item',
    title: settingsTexts.preferences,
    // The test key speaks of recommendations, but the row opens the preferences. Tests look for
    // the key, so it can't be changed on its own.
    onTap: () => goTo('preferences', {}),
  },
  !isClinicAccount && {
    testKey: 'e2e:social_privacy_item',
    title: settingsTexts.socialPrivacy,
    // The target screen offers the profile, activity and leaderboard switches, which is why this
    // row is missing for clinic accounts.
    onTap: () => goTo('privateSettings', {}),
  },
  {
    testKey: 'e2e:push_notifications_item',
    title: commonTexts.pushNotifications,
    onTap: () => goTo('pushNotificationSettings', {}),
  },
  !isClinicAccount && {
    testKey: 'e2e:connected_apps_item',
    title: settingsTexts.connectedApps,
    onTap: () => goTo('connectedApps', {}),
  },
  {
    testKey: 'e2e:refer_wexal_item',
    title: commonTexts.referWexal,
    onTap: () => goTo('referWexal', {}),
  },
  !isClinicAccount && {
    testKey: 'e2e:wexal_lumero_item',
    title: commonTexts.wexalLumero,
    // Hidden for clinic accounts, just like the connected apps above.
    onTap: () => goTo('lumeroSettings', {}),
  },
  hasFeedback && {
    testKey: 'e2e:send_feedback_item',
    title: settingsTexts.sendFeedback,
    onTap: openFeedback,
  },
  { testKey: 'e2e:help_item', title: settingsTexts.help, onTap: () => goTo('help', {}) },
  { testKey: 'e2e:legal_item', title: settingsTexts.legal, onTap: () => goTo('legal', {}) },
  {
    testKey: 'e2e:wexal_accessories_item',
    title: settingsTexts.wexalAccessories,
    onTap: openAccessories,
  },
  hasDeveloperTools && {
    testKey: 'e2e:developer_tools_item',
    title: 'Developer Tools',
    onTap: openDeveloperTools,
  },
  {
    testKey: 'e2e:log_out_item',
    title: accountTexts.logOut,
    isDestructive: true,
    onTap: logOut,
  },
];
