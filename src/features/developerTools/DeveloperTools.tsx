/*
 * Collects changes of the environment, feature flags, simulated device and proxy as a draft in
 * local state, and applies them together on Save. The state starts from the values in force, and
 * the sections edit it through their callbacks. Save hands the whole draft to
 * applyDeveloperSettings, which decides by its result whether the page closes. Leaving the page
 * without saving drops the draft. The remaining sections get no part of it.
 */
import { useEffect, useState } from 'react';
import { currentEnvironment } from '#api/hosts.ts';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { ValuePicker } from '#design/fields/ValuePicker.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { Environment } from '#models/account/app.ts';
import { openPage } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn, useFeatureFlag } from '#store/featureFlags.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { featureFlagCatalogue } from '#telemetry/flags/catalogue.ts';
import { applyDeveloperSettings, currentProxy } from './applyDeveloperSettings.ts';
import { FeatureFlagOverridesScreen } from './flags/FeatureFlagOverridesScreen.tsx';
import { FeatureFlagRow } from './flags/FeatureFlagRow.tsx';
import { noFlagChanges } from './flags/flagDraft.ts';
import { ArticlePreviewSection } from './parts/ArticlePreviewSection.tsx';
import { appInfoEntries, userInfoEntries } from './parts/developerInfo.ts';
import { InfoSections } from './parts/InfoSections.tsx';
import { OtherTools } from './parts/OtherTools.tsx';
import { PlayerLogs } from './parts/PlayerLogs.tsx';
import { ProxySection } from './parts/ProxySection.tsx';
import { QuickActions } from './parts/QuickActions.tsx';
import css from './parts/Sections.module.css';
import type { DevicePreset } from './simulateDevice.ts';
import { devicePresets, simulatedDevice } from './simulateDevice.ts';

const environmentNames = { dev: 'Development', qa: 'QA', prod: 'Production' };
/**
 * The leading undefined stands for no simulation and is shown as "Default". The picker works with
 * positions in this list, so its options must keep the same order: position 0 is "Default" and
 * position 1 is the first preset.
 */
const devices = [undefined, ...(Object.keys(devicePresets) as DevicePreset[])];
/**
 * A flag that is both pinned and hidden is left out.
 */
const pinnedFlags = featureFlagCatalogue.filter(({ hidden, pinned }) => pinned && !hidden);

/**
 * Later properties replace earlier ones of the same name, so the info entries could replace userId
 * but not ldFlagEnabled.
 */
function reportOpened(): void {
  const storage = selectFromStore((state) => state.secureStorage);
  logAnalyticsEvent('developerToolsViewed', {
    userId: storage.userInfo?.id,
    ...Object.fromEntries([...userInfoEntries(storage), ...appInfoEntries()]),
    ldFlagEnabled: String(isFeatureFlagOn('mobile_developer_tools')),
  });
}

/** Tools for building and testing the app, only in English. Changes apply when they are saved. */
export function DeveloperTools() {
  // The functions are passed without being called, so React calls them for the first render only.
  // Later changes in the store don't overwrite what the tester has chosen here.
  const [environment, setEnvironment] = useState(currentEnvironment);
  const [flags, setFlags] = useState(noFlagChanges);
  const [device, setDevice] = useState(simulatedDevice);
  const [proxy, setProxy] = useState(currentProxy);
  // When the log-out before a switch of environment fails, the result is false and the page stays
  // open with its draft for another try. The device and the flags are applied by then, and the
  // proxy isn't.
  const [saving, save] = useTask(async (context) => {
    if (await applyDeveloperSettings({ environment, flags, device, proxy })) context.close();
  });
  // The empty list of dependencies reports the opening once, and not again on every change of the
  // draft.
  useEffect(reportOpened, []);
  // The other screen starts from the current draft and passes back each change at once, so the
  // pinned rows here show it too. Nothing is saved by going back.
  const openAllFlags = () =>
    void openPage(FeatureFlagOverridesScreen, { draft: flags, onChange: setFlags }, {});

  // Save has no handler while a save is running, which keeps a second tap from starting another.
  // The flag for the player logs is read from the saved flags and not from the draft, so switching
  // it on shows that section only after a save. Its hook is the left side of the condition and
  // thus runs on every render, as React requires.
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
        action={<TextActionButton label="VIEW ALL" color="gray" onTap={openAllFlags} />}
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
          onChange={(index) => setDevice(devices[index])}
        />
        <p className={css.note}>
          Simulate the app running on a different device to test multiple screen sizes on a single
          emulator.
        </p>
      </Section>
      <QuickActions />
      <InfoSections />
      <ArticlePreviewSection />
      <ProxySection proxy={proxy} onChange={setProxy} />
      {useFeatureFlag('mobile_player_log') && <PlayerLogs />}
      <OtherTools />
    </PageScaffold>
  );
}
