import { useEffect, useRef, useState } from 'react';
import { currentEnvironment } from '#api/hosts.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { ValuePicker } from '#design/fields/ValuePicker.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { copyText } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { Environment } from '#models/account/app.ts';
import { openPage } from '#navigation/navigator.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn, useFeatureFlag } from '#store/featureFlags.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { featureFlagCatalogue } from '#telemetry/flags/catalogue.ts';
import type { Proxy } from './applyDeveloperSettings.ts';
import { applyDeveloperSettings, applyProxy, currentProxy } from './applyDeveloperSettings.ts';
import { DailyReminderTimeTile } from './DailyReminderTimeTile.tsx';
import { DeveloperInfoList } from './DeveloperInfoList.tsx';
import { appInfoEntries, userInfoEntries } from './developerInfo.ts';
import css from './DeveloperTools.module.css';
import type { DevicePreset } from './devices.ts';
import { devicePresets, simulatedDevice } from './devices.ts';
import { sendDeveloperFeedback } from './feedback/sendDeveloperFeedback.ts';
import { FeatureFlagOverridesScreen } from './flags/FeatureFlagOverridesScreen.tsx';
import { FeatureFlagRow } from './flags/FeatureFlagRow.tsx';
import { noFlagChanges } from './flags/flagDraft.ts';
import { clearHostLogs, shareHostLogs } from './logs.ts';
import { OtherTools } from './OtherTools.tsx';

const environmentNames = { dev: 'Development', qa: 'QA', prod: 'Production' };
const devices = [undefined, ...(Object.keys(devicePresets) as DevicePreset[])];
const pinnedFlags = featureFlagCatalogue.filter(({ hidden, pinned }) => pinned && !hidden);
const noProxy: Proxy = { host: '', port: '' };

async function copyToken(): Promise<void> {
  const token = selectFromStore((state) => state.secureStorage.token);
  if (token === undefined) return showAppSnackBar('Token does not exist');
  await copyText(token);
  showAppSnackBar('Token copied to clipboard');
}

function reportOpened(): void {
  const storage = selectFromStore((state) => state.secureStorage);
  logAnalyticsEvent('developerToolsViewed', {
    userId: storage.userInfo?.id,
    ...Object.fromEntries([...userInfoEntries(storage), ...appInfoEntries()]),
    ldFlagEnabled: String(isFeatureFlagOn('mobile_developer_tools')),
  });
}

/** Whatever helps to build and test the app. Only in English. Most of it counts once it is saved. */
export function DeveloperTools({ close }: { readonly close: () => void }) {
  const [environment, setEnvironment] = useState(currentEnvironment);
  const [flags, setFlags] = useState(noFlagChanges);
  const [device, setDevice] = useState(simulatedDevice);
  const [proxy, setProxy] = useState(currentProxy);
  const port = useRef<HTMLInputElement>(null);
  const storage = useFromStore((state) => state.secureStorage);
  const groups = useFromStore((state) => state.userFeatureGroups);
  const hasFeedback = useFeatureFlag('mobile_feedback');
  const hasPlayerLog = useFeatureFlag('mobile_player_log');
  useEffect(reportOpened, []);
  const [saving, save] = useTask(async () => {
    if (await applyDeveloperSettings({ environment, flags, device, proxy })) close();
  });
  const member = userInfoEntries(storage);

  return (
    <PageScaffold
      title="Developer Tools"
      rightActions={
        <HeaderTextAction
          label={commonTexts.save}
          onTap={saving.busy ? undefined : () => void save()}
        />
      }
    >
      <Section title="Environment">
        <SegmentedSelector
          label="Environment"
          items={Environment.values}
          selected={environment}
          onSelected={setEnvironment}
          textOf={(one) => environmentNames[one]}
        />
        <p className={css.note}>
          Switching environments will log you out and reset all feature flags.
        </p>
      </Section>
      <Section
        title="Feature Flags"
        action={
          <TextActionButton
            label="VIEW ALL"
            color="gray"
            onTap={() =>
              void openPage(FeatureFlagOverridesScreen, { draft: flags, onChange: setFlags }, {})
            }
          />
        }
      >
        {pinnedFlags.map((definition) => (
          <FeatureFlagRow
            key={definition.key}
            definition={definition}
            draft={flags}
            onChange={setFlags}
          />
        ))}
      </Section>
      <Section title="Device">
        <ValuePicker
          label="Device"
          options={devices.map((one) => one ?? 'Default')}
          index={devices.indexOf(device)}
          onChange={(at) => setDevice(devices[at])}
        />
        <p className={css.note}>
          Simulate the app running on a different device to test multiple screen sizes on a single
          emulator.
        </p>
      </Section>
      <Section title="Quick Actions">
        <div className={css.buttons}>
          <AppButton
            label="Copy Auth0 Token"
            size="medium"
            kind="secondary"
            fullWidth
            onTap={copyToken}
          />
          {hasFeedback && (
            <AppButton
              label={settingsTexts.sendFeedback}
              size="medium"
              kind="secondary"
              fullWidth
              onTap={sendDeveloperFeedback}
            />
          )}
        </div>
      </Section>
      {storage.userInfo && (
        <Section title="Daily Reminder Notification">
          <DailyReminderTimeTile />
        </Section>
      )}
      <Section title="App Info">
        <DeveloperInfoList entries={appInfoEntries()} />
      </Section>
      {member.length > 0 && (
        <Section title="User Info">
          <DeveloperInfoList entries={member} />
        </Section>
      )}
      {groups && groups.length > 0 && (
        <Section title="User Feature Groups">
          <div className={css.groups}>
            {groups.map(({ featureGroup: { name } }) => (
              <TagChip key={name} text={name} />
            ))}
          </div>
        </Section>
      )}
      <Section title="Proxy">
        <div className={css.proxy}>
          <AppTextField
            label="Host"
            value={proxy.host}
            onChange={(host) => setProxy({ ...proxy, host })}
            enterKeyHint="next"
            onSubmitted={() => port.current!.focus()}
          />
          <span>:</span>
          <AppTextField
            ref={port}
            label="Port"
            value={proxy.port}
            onChange={(text) => setProxy({ ...proxy, port: text })}
            inputMode="numeric"
            enterKeyHint="done"
          />
        </div>
        <AppButton
          label="Clear Proxy"
          size="medium"
          kind="secondary"
          onTap={() => {
            setProxy(noProxy);
            void applyProxy(noProxy);
          }}
        />
      </Section>
      {hasPlayerLog && (
        <Section title="Logs">
          <div className={css.buttons}>
            <AppButton
              label={commonTexts.share}
              size="medium"
              kind="secondary"
              onTap={shareHostLogs}
            />
            <AppButton
              label={commonTexts.clear}
              size="medium"
              kind="secondary"
              onTap={clearHostLogs}
            />
          </div>
        </Section>
      )}
      <OtherTools />
    </PageScaffold>
  );
}
