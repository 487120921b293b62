import { useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { PrimaryDeviceType } from '#models/account/userInfo.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { primaryDeviceNames, primaryDeviceOf } from './primaryDevice.ts';

const devices = ['mk2', 'mk1'] as const;

/** Whoever says which trainer they have sees only what runs on it. */
export function EditPrimaryDeviceScreen({ close }: PageProps<'editPrimaryDevice'>) {
  const [chosen, choose] = useState(() => primaryDeviceOf(selectFromStore(selectSignedInMember)));
  const [, save] = useTask(async () => {
    const primaryDeviceType = PrimaryDeviceType.write(chosen);
    const outcome = await runWithProgressWhenOnline(() => saveProfile({ primaryDeviceType }));
    if (outcome === undefined) return;
    if (outcome === 'refused')
      return showAppSnackBar(
        settingsTexts.updateFieldError(settingsTexts.primaryDevice.toLowerCase()),
      );
    close();
    showAppSnackBar(settingsTexts.updateFieldSuccess('Primary device'));
    logAnalyticsEvent('primaryDeviceChanged');
  });
  return (
    <PageScaffold
      title={settingsTexts.primaryDevice}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={
        <HeaderTextAction
          label={commonTexts.save}
          onTap={chosen === 'unknown' ? undefined : save}
        />
      }
      edgeToEdge
    >
      <ChoiceGroup label={settingsTexts.primaryDevice}>
        {devices.map((device) => (
          <label key={device} htmlFor={`primary-${device}`} data-testid={`e2e:${device}-item`}>
            <ListRow
              size="small"
              title={primaryDeviceNames[device]}
              trailing={
                <Mark
                  id={`primary-${device}`}
                  isSingle
                  value={device === chosen}
                  onChange={() => choose(device)}
                />
              }
            />
          </label>
        ))}
      </ChoiceGroup>
    </PageScaffold>
  );
}
