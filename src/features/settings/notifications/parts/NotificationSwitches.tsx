/*
 * Shows the category switches and saves each choice for this phone. A tap changes the switch at
 * once and calls setNotificationPreference; when that succeeds, the choice is also written to the
 * settings kept by NotificationSwitches. Every attempt that gets an answer also starts a reload,
 * and the settings it delivers replace the kept ones.
 */
import { useState } from 'react';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { setNotificationPreference } from '#features/devices/personalDevice.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { DBNotificationSettings } from '#models/account/settings.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { NotificationCategory } from '../notificationCategories.ts';
import { notificationCategories } from '../notificationCategories.ts';

interface CategorySwitchProps extends NotificationCategory {
  readonly isOn: boolean;
  readonly reload: () => void;
  /**
   * Called when the choice is saved. Undefined without the phone's permission, which disables the
   * switch.
   */
  readonly onSaved: ((isOn: boolean) => void) | undefined;
}

/**
 * In lower case because the word stands inside a sentence: "Could not update settings".
 */
const failure = settingsTexts.updateFieldError(commonTexts.settings.toLowerCase());

function CategorySwitch({
  preference,
  title,
  description,
  testKey,
  isOn,
  reload,
  onSaved,
}: CategorySwitchProps) {
  // The key contains the preference, so each category has an optimistic value of its own.
  const [value, choose] = useOptimisticValue(`notifications:${preference}`, {
    savedValue: isOn,
    save: async (newValue) => {
      const isSaved = await setNotificationPreference(preference, newValue);
      // Comes before the check, so a refused change fetches the current settings too. It also
      // replaces a load that began before the change and could bring back the old value.
      reload();
      // A refusal arrives as false and not as an exception. Without this throw it would count as
      // saved and the switch would not go back.
      if (!isSaved) throw new UserFacingError(failure);
    },
    failure,
    // Runs only after a successful save, so failed attempts change neither the kept settings nor
    // the analytics.
    onSaved: (newValue, before) => {
      onSaved?.(newValue);
      logAnalyticsEvent('notificationsConfigured', {
        notificationType: title,
        oldStatus: String(before),
        newStatus: String(newValue),
      });
    },
  });
  return (
    <SwitchRow
      title={title}
      facts={[description]}
      value={onSaved !== undefined && value}
      onChange={onSaved && ((newValue) => void choose(newValue))}
      testKey={testKey}
    />
  );
}

interface NotificationSwitchesProps {
  readonly loaded: DBNotificationSettings;
  readonly isPermitted: boolean;
  /** Reloads the settings after a change, because an older response would revert it. */
  readonly reload: () => void;
}

/** A switch for each category of notifications on this phone. */
export function NotificationSwitches({ loaded, isPermitted, reload }: NotificationSwitchesProps) {
  // Remembers which loaded object the kept settings were copied from.
  const [from, setFrom] = useState(loaded);
  const [settings, setSettings] = useState(loaded);
  // A new object means a newer load, which wins over the local choices. Setting state during the
  // render makes React repeat it before the switches are drawn, and since from then equals loaded,
  // it doesn't loop.
  if (from !== loaded) {
    setFrom(loaded);
    setSettings(loaded);
  }
  const categories = notificationCategories({
    isClinicAccount: useFromStore(selectIsClinicAccount),
    hasCoachChat: useFeatureFlag('mobile_chatbot_v2'),
  });
  // Entries that are false render nothing, and a preference without a value counts as off. The
  // updater in onSaved starts from the latest settings, so two categories saved shortly after each
  // other both keep their choice.
  return categories.map(
    (category) =>
      category && (
        <CategorySwitch
          key={category.preference}
          {...category}
          isOn={settings[category.preference] ?? false}
          reload={reload}
          onSaved={
            isPermitted
              ? (isOn) => setSettings((all) => ({ ...all, [category.preference]: isOn }))
              : undefined
          }
        />
      ),
  );
}
