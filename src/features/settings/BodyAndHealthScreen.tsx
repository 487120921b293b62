/*
 * Lets the member edit birth date, height, weight and gender, and saves them together. The draft
 * holds only the edited fields; they are laid over the member from the store for display,
 * validation and the check for changes. On saving, the member is fetched again and the same edits
 * are laid over the fresh values, so that changes made elsewhere in the meantime survive. The page
 * closes once the save has succeeded; after a failure the edits remain for another attempt.
 */
import type { ReactNode } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { CircleOptionPicker } from '#design/choices/CircleOptionPicker.tsx';
import { useDraft } from '#design/hooks/useDraft.ts';
import type { UserMessage } from '#design/hooks/userFacingError.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { genderLabel } from '#l10n/memberFacts.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { BodyAndHealthEntity } from '#models/account/bodyAndHealth.ts';
import { bodyAndHealthOf, bodyAndHealthRequest } from '#models/account/bodyAndHealth.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { ageInYears } from '#models/kernel/calendarDay.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './BodyAndHealthScreen.module.css';

/**
 * The lowest age that is accepted: 15 passes, 14 gives an error.
 */
const YOUNGEST = 15;
const genders = ['female', 'male', 'nonBinary'] as const;

/** Returns the error message if the values are invalid. */
function problemOf({
  heightValue,
  weightValue,
  dob,
}: BodyAndHealthEntity): UserMessage | undefined {
  const { error } = commonTexts;
  // Must come before the single checks, or two zeros would be reported as a problem of the height
  // alone.
  if (heightValue === 0 && weightValue === 0)
    return [error, settingsTexts.heightAndWeightFieldAreInvalid];
  if (heightValue === 0) return [error, settingsTexts.heightFieldIsInvalid];
  if (weightValue === 0) return [error, settingsTexts.weightFieldIsInvalid];
  // An age that can't be determined is no error, so the form can be saved without a birth date.
  const age = ageInYears(dob);
  return age !== undefined && age < YOUNGEST ? [error, accountTexts.ageError] : undefined;
}

/**
 * Without a member both values are 0, which problemOf rejects, so such a form can't be saved until
 * they are filled in.
 */
const bodyOf = (member: UserInfo | undefined): BodyAndHealthEntity =>
  member ? bodyAndHealthOf(member) : { heightValue: 0, weightValue: 0 };

async function saveBody(userId: string, edits: Partial<BodyAndHealthEntity>): Promise<void> {
  await apiRequest(endpoints.userInfo); // the other values may be outdated
  // Read after the request, so that it includes the response. The edits are spread last and win:
  // if only the gender was edited and another phone has set the weight to 151, the patch is built
  // from 151 and the new gender.
  const current = bodyOf(selectFromStore(selectSignedInMember));
  const patch = bodyAndHealthRequest({ ...current, ...edits });
  await saveProfile(userId, patch, [endpoints.heartRateZones]);
  // Runs only after the profile is saved, since a failure throws before this line. The event takes
  // its values as text.
  const properties = Object.entries(patch).map(([name, value]) => [name, String(value)] as const);
  logAnalyticsEvent('bodyHealthSet', Object.fromEntries(properties));
}

const Part = ({ title, children }: { readonly title: string; readonly children: ReactNode }) => (
  <section>
    <h2 className={css.title}>{title}</h2>
    {children}
  </section>
);

export function BodyAndHealthScreen({ close }: PageProps<'bodyAndHealth'>) {
  const memberId = useMemberId();
  const known = bodyOf(useFromStore(selectSignedInMember));
  // An empty object means that nothing is edited. Validation covers the merged values, so a zero
  // that was already stored is reported even if the member changed another field.
  const draft = useDraft<Partial<BodyAndHealthEntity>>({
    savedValue: {},
    problemOf: (edits) => problemOf({ ...known, ...edits }),
    save: (edits) => saveBody(memberId, edits),
    failure: settingsTexts.updateFieldError(commonTexts.profile.toLowerCase()),
    onSaved: (context) => context.close(),
  });
  const body = { ...known, ...draft.value };
  // Compares values, not edits: a weight changed from 150 to 151 and back counts as unchanged, and
  // Save is disabled again. The order of the keys doesn't disturb this, because an edit replaces a
  // known field in its place.
  const isChanged = JSON.stringify(body) !== JSON.stringify(known);
  // Merges with the earlier edits; passing the new one alone would discard them.
  const change = (edit: Partial<BodyAndHealthEntity>) => draft.change({ ...draft.value, ...edit });
  // The names of the pickers are capitalised because JSX takes a lower-case tag for an HTML
  // element.
  const BirthDate = profileQuestions.dateOfBirth.picker;
  const Height = profileQuestions.height.picker;
  const Weight = profileQuestions.weight.picker;
  // A height or weight picker that reports no value sets 0 instead of leaving the field out. The
  // known value would otherwise return unnoticed; with 0, saving shows the error for that field.
  return (
    <PageScaffold
      title={settingsTexts.bodyAndHealth}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={
        <HeaderTextAction
          label={commonTexts.save}
          onTap={isChanged ? draft.submit : undefined}
          testKey="e2e:save-action"
        />
      }
    >
      <div className={css.parts}>
        <BirthDate value={body.dob} onChange={(dob) => change({ dob })} />
        <Part title={commonTexts.height}>
          <Height
            value={body.heightValue}
            onChange={(heightValue = 0) => change({ heightValue })}
          />
        </Part>
        <Part title={commonTexts.weight}>
          <Weight
            value={body.weightValue}
            onChange={(weightValue = 0) => change({ weightValue })}
          />
        </Part>
        <Part title={commonTexts.gender}>
          <CircleOptionPicker
            label={commonTexts.gender}
            options={genders.map(genderLabel)}
            selected={body.gender && genderLabel(body.gender)}
            onChange={(label) => {
              // The picker works with labels, so the label is translated back. If it reports none,
              // as when the selected option is tapped again, nothing is found and the gender
              // becomes 'preferNotToSay'.
              const gender = genders.find((one) => genderLabel(one) === label);
              change({ gender: gender ?? 'preferNotToSay' });
            }}
          />
        </Part>
      </div>
    </PageScaffold>
  );
}
