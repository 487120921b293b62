/*
 * Gathers the signed-in member, the kind of account and the feature flags, and hands them to
 * `settingsRows`, which decides on the rows. A change of any of these in the store leads to a new
 * list.
 */
import { SettingsList } from '#design/screen/SettingsList.tsx';
import { QrLoginAction } from '#features/account/QrLoginAction.tsx';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { settingsRows } from './settingsRows.tsx';

export function SettingsScreen() {
  const member = useFromStore(selectSignedInMember);
  // These hooks run even without a member, since React needs the same hooks in each render.
  const given = {
    isClinicAccount: useFromStore(selectIsClinicAccount),
    hasBodyScan: useFeatureFlag('mobile_bodygram'),
    hasMobilityAssessment: useFeatureFlag('mobile_mobility_assessment_poc'),
    hasFeedback: useFeatureFlag('mobile_feedback'),
    hasDeveloperTools: useFeatureFlag('mobile_developer_tools'),
  };
  // Without a member the page stays, with no rows.
  const rows = member ? settingsRows({ member, ...given }) : [];
  return (
    <SettingsList
      title={commonTexts.settings}
      rightActions={<QrLoginAction />}
      testKey="e2e:settings-screen"
      rows={rows}
    />
  );
}
