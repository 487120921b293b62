/*
 * Renders the page that links the app to Health Connect and shows which permissions are granted.
 * Two loads feed it: whether Health Connect is available, and the list of granted permissions.
 * Whether the member counts as connected is derived from that list on each render, so there is no
 * separate flag to keep in step. Connecting and disconnecting change the permissions on the phone
 * and then reload the list. The same reload runs when the app resumes, because permissions can
 * also change outside the app.
 */
import { Ban, Check, HeartPulse } from 'lucide';
import { healthConnectPolicyUrl } from '#api/hosts.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { hasNativeShell } from '#host/channel.ts';
import { openHealthConnectManageData, requestHealthConnectInstall } from '#host/healthStore.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { HealthConnectPermission, HealthConnectRecord } from '#models/devices/health.ts';
import css from './ConnectToHealthConnectScreen.module.css';
import {
  disconnectHealthConnect,
  loadGrantedPermissions,
  loadHealthConnectAvailability,
  requestHealthConnectAccess,
} from './healthConnect.ts';
import { healthPermissionGroups, isAmong } from './healthPermissions.ts';

/**
 * The Record type makes the type checker demand a label as soon as a new kind of record is added
 * to the model.
 */
const recordLabels: Readonly<Record<HealthConnectRecord, string>> = {
  height: devicesTexts.healthConnectHeightPermission,
  weight: devicesTexts.healthConnectWeightPermission,
  exerciseSession: devicesTexts.healthConnectExerciseSessionPermission,
  totalCaloriesBurned: devicesTexts.healthConnectTotalCaloriesBurnedPermission,
  heartRate: devicesTexts.healthConnectHeartRatePermission,
};
/**
 * A row joins these labels with " & " in front of the record's label, so a record with both access
 * types reads as one phrase and not as two rows.
 */
const accessLabels = {
  read: devicesTexts.healthConnectReadPermission,
  write: devicesTexts.healthConnectWritePermission,
};

/**
 * Passes the dialog a signal, so that a tap on the link inside the text can close it as well as
 * the button. The promise of the dialog is ignored because nothing depends on how it was closed.
 */
function showPrivacyNotice(): void {
  const closing = new AbortController();
  // The link text is appended to the notice and also used as the phrase to highlight. Both must
  // stay the same string, or the tappable phrase wouldn't be found in the text.
  const { healthConnectPrivacyNotice: notice, healthConnectLimitedUseRequirements: link } =
    devicesTexts;
  const openPolicy = () => {
    // Closes the dialog before leaving for the policy, so that it doesn't cover the page when the
    // member returns.
    closing.abort();
    openExternalUrl(healthConnectPolicyUrl());
  };
  void showAppModal(
    {
      title: devicesTexts.privacyNotice,
      body: (
        <HighlightedPhrasesText
          text={notice + link}
          phrases={[{ text: link, onTap: openPolicy }]}
          className={css.notice}
        />
      ),
      buttons: [{ label: commonTexts.close }],
    },
    closing.signal,
  );
}

const Permissions = ({ granted }: { readonly granted: readonly HealthConnectPermission[] }) => (
  <>
    <p className={css.connected}>{settingsTexts.connected}</p>
    <ul className={css.permissions}>
      {healthPermissionGroups.map(({ record, accessTypes, permissions }) => {
        // A row is ticked if the whole group is granted. Height needs read and write: with read
        // alone, one of its two permissions is absent and the row shows the missing icon.
        const isComplete = permissions.every(isAmong(granted));
        return (
          <li key={record}>
            {isComplete ? (
              <CircleIconBadge
                icon={Check}
                color="var(--foregroundColor)"
                background="var(--accentGreen)"
                label={devicesTexts.permissionGranted}
              />
            ) : (
              <Icon of={Ban} className={css.missing} label={devicesTexts.permissionMissing} />
            )}
            {accessTypes.map((type) => accessLabels[type]).join(' & ')} {recordLabels[record]}
          </li>
        );
      })}
    </ul>
  </>
);

interface ActionProps {
  readonly label: string;
  readonly kind?: 'primary' | 'secondary';
  readonly loading?: boolean;
  readonly onTap: () => void;
}

/**
 * The label doubles as the button text in the cta data. The other props are spread last, so a kind
 * or loading state that the caller leaves out isn't passed at all and AppButton decides.
 */
const Action = ({ label, ...button }: ActionProps) => (
  <AppButton label={label} minWidth={216} cta={{ buttonText: label }} {...button} />
);

/** Connects the app to Health Connect, and shows the granted permissions. */
export function ConnectToHealthConnectScreen() {
  const available = useLoad(loadHealthConnectAvailability);
  const permissions = useLoad(loadGrantedPermissions);
  // Without a result the list counts as empty, so the code below treats the member as not
  // connected and needs no separate check for undefined.
  const granted = permissions.result ?? [];
  // The member may install Health Connect or change permissions in another app and then return.
  // Both loads are repeated because either answer can be out of date by then.
  useOnResume(() => {
    available.reload();
    permissions.reload();
  });
  // Hands over the permissions known before the request, since requestHealthConnectAccess compares
  // them with the new ones to tell whether the member granted anything. It returns no list, hence
  // the reload.
  const [requesting, request] = useTask(async () => {
    await requestHealthConnectAccess(granted);
    permissions.reload();
  });
  // Errors while revoking are swallowed by disconnectHealthConnect, so the reload is what reveals
  // the real outcome: permissions that remain keep the page in its connected state.
  const [disconnecting, disconnect] = useTask(async () => {
    await disconnectHealthConnect();
    permissions.reload();
  });
  // One granted permission is enough to count as connected, while complete needs those of all
  // groups. With 2 of the 7 granted, the page lists the permissions, offers to reconnect, and
  // shows the button for managing access as secondary.
  const isConnected = granted.length > 0;
  const isComplete = healthPermissionGroups.every((one) => one.permissions.every(isAmong(granted)));
  return (
    <PageScaffold testKey="e2e:connect_to_health_connect_screen">
      <div className={css.page}>
        <Icon of={HeartPulse} size={74} />
        <PageHeading className={css.title}>{settingsTexts.healthConnect}</PageHeading>
        {!hasNativeShell() && <p className={css.text}>{devicesTexts.healthConnectElsewhere}</p>}
        {hasNativeShell() && !available.result && (
          <>
            <p className={css.text}>{devicesTexts.healthConnectNotInstalledExplanation1}</p>
            <p className={css.text}>{devicesTexts.healthConnectNotInstalledExplanation2}</p>
            <Action
              label={devicesTexts.getHealthConnectApp}
              onTap={() => void requestHealthConnectInstall()}
            />
          </>
        )}
        {available.result && (
          <>
            {isConnected ? (
              <Permissions granted={granted} />
            ) : (
              <p className={css.text}>{devicesTexts.healthConnectExplanation}</p>
            )}
            {!isComplete && (
              <Action
                label={isConnected ? settingsTexts.reconnect : commonTexts.connect}
                loading={requesting.busy}
                onTap={() => void request()}
              />
            )}
            <Action
              label={devicesTexts.manageAccess}
              kind={isComplete ? 'primary' : 'secondary'}
              onTap={() => void openHealthConnectManageData()}
            />
            {isConnected && (
              <Action
                label={settingsTexts.disconnect}
                kind="secondary"
                loading={disconnecting.busy}
                onTap={() => void disconnect()}
              />
            )}
          </>
        )}
        <AppButton
          label={devicesTexts.privacyNotice}
          kind="text"
          minWidth={216}
          onTap={showPrivacyNotice}
        />
      </div>
    </PageScaffold>
  );
}
