/*
 * Lets the member pick one of two trainer models and saves the choice only on Save. The stored
 * member supplies the initial value, a tap on a row changes the draft, and `draft.submit` runs
 * `save`, which writes the choice to the profile. After a successful save the page closes and a
 * snack bar confirms the change.
 */
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { useDraft } from '#design/hooks/useDraft.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { PrimaryDeviceType } from '#models/account/userInfo.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { primaryDeviceOf } from './primaryDevice.ts';

/**
 * The rows appear in this order. `unknown` isn't offered, so a member whose saved value is
 * `unknown` sees neither row marked.
 */
const devices = ['mk2', 'mk1'] as const;

/**
 * Selects the model of the member's trainer. The app then only shows content that is compatible
 * with it.
 */
export function EditPrimaryDeviceScreen({ close }: PageProps<'editPrimaryDevice'>) {
  const memberId = useMemberId();
  const { value: chosen, ...draft } = useDraft({
    savedValue: primaryDeviceOf(useFromStore(selectSignedInMember)),
    save: async (device) => {
      await saveProfile(memberId, { primaryDeviceType: PrimaryDeviceType.write(device) });
      // Reached only once `saveProfile` has resolved, so a rejected save logs no change.
      logAnalyticsEvent('primaryDeviceChanged');
    },
    failure: settingsTexts.updateFieldError(settingsTexts.primaryDevice.toLowerCase()),
    onSaved: (context) => {
      context.close();
      context.showSnackBar(settingsTexts.updateFieldSuccess(settingsTexts.primaryDeviceInText));
    },
  });
  // Save has no handler while the draft is still `unknown`, so that value can't be written from
  // here. Each label points to its mark by id, such as `primary-mk2`, which makes the whole row a
  // target for the tap and not just the mark.
  return (
    <PageScaffold
      title={settingsTexts.primaryDevice}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={
        <HeaderTextAction
          label={commonTexts.save}
          onTap={chosen === 'unknown' ? undefined : draft.submit}
        />
      }
      edgeToEdge
    >
      <ChoiceGroup label={settingsTexts.primaryDevice}>
        {devices.map((device) => (
          <label key={device} htmlFor={`primary-${device}`} data-testid={`e2e:${device}-item`}>
            <ListRow
              size="small"
              title={settingsTexts.primaryDeviceNames[device]}
              trailing={
                <Mark
                  id={`primary-${device}`}
                  isSingle
                  value={device === chosen}
                  onChange={() => draft.change(device)}
                />
              }
            />
          </label>
        ))}
      </ChoiceGroup>
    </PageScaffold>
  );
}
