import { useState } from 'react';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { Refusal } from '#design/screen/refusal.ts';
import { useSavedChoice } from '#design/screen/useSavedChoice.ts';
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
  /** Without the phone's permission nothing can be chosen. */
  readonly onSaved: ((isOn: boolean) => void) | undefined;
}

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
  const [value, choose] = useSavedChoice(`notifications:${preference}`, {
    known: isOn,
    save: async (wish) => {
      const isSaved = await setNotificationPreference(preference, wish);
      reload();
      if (!isSaved) throw new Refusal(failure);
    },
    failure,
    onSaved: (wish, before) => {
      onSaved?.(wish);
      logAnalyticsEvent('notificationsConfigured', {
        notificationType: title,
        oldStatus: String(before),
        newStatus: String(wish),
      });
    },
  });
  return (
    <SwitchRow
      title={title}
      facts={[description]}
      value={onSaved !== undefined && value}
      onChange={onSaved && ((wish) => void choose(wish))}
      testKey={testKey}
    />
  );
}

interface NotificationSwitchesProps {
  readonly loaded: DBNotificationSettings;
  readonly isPermitted: boolean;
  /** Asks for all of them again: what was asked before a choice would undo it. */
  readonly reload: () => void;
}

/** A switch for each kind of notification, on this phone. */
export function NotificationSwitches({ loaded, isPermitted, reload }: NotificationSwitchesProps) {
  const [from, setFrom] = useState(loaded);
  const [settings, setSettings] = useState(loaded);
  if (from !== loaded) {
    setFrom(loaded);
    setSettings(loaded);
  }
  const categories = notificationCategories({
    isClinicAccount: useFromStore(selectIsClinicAccount),
    hasCoachChat: useFeatureFlag('mobile_chatbot_v2'),
  });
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
