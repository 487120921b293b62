/*
 * Edits the names, username and location as one draft, and leads to other pages for the email
 * address, password and primary device. The draft holds only what was typed. It is laid over the
 * details from the store for display, and `editsIn` compares the two to find what to validate,
 * save and name in the message. Untouched fields therefore follow the store and aren't part of a
 * save.
 */
import { useRef } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { withoutEmoji } from '#design/fields/textFilters.ts';
import { focusOn } from '#design/focus/focusOn.ts';
import { useDraft } from '#design/hooks/useDraft.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { usernameField } from '#features/profile/username.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import type { AccountDetails } from './accountDetails.ts';
import {
  accountDetailsOf,
  changedFieldLabels,
  editsIn,
  problemOf,
  saveAccountDetails,
} from './accountDetails.ts';
import css from './EditAccountScreen.module.css';
import { ChangeableField } from './parts/ChangeableField.tsx';
import { primaryDeviceOf } from './primaryDevice.ts';

export function EditAccountScreen({ close }: PageProps<'editAccount'>) {
  const member = useFromStore(selectSignedInMember);
  const known = accountDetailsOf(member);
  const username = useRef<HTMLInputElement>(null);
  // The saved value is an empty object because the draft starts without typed fields; it is not a
  // copy of the account.
  const draft = useDraft<Partial<AccountDetails>>({
    savedValue: {},
    problemOf: (typed) => problemOf(editsIn(typed, known), known),
    // Needs a signed-in member: `member!` only quiets the compiler, and without one reading `id`
    // would throw.
    save: (typed) => saveAccountDetails(member!.id, editsIn(typed, known)),
    // The username is the only field here that shows an `errorText`, so the focus goes there
    // whichever field is reported.
    onFieldError: () => focusOn(username.current),
    onSaved: (context, typed) => {
      // The message names the edits, not all typed fields. If the username was typed and then
      // restored while the location changed, it names the location only.
      context.close();
      context.showSnackBar(
        settingsTexts.updateFieldSuccess(changedFieldLabels(editsIn(typed, known))),
      );
    },
  });
  // Typed text wins even when it is empty, so a cleared last name stays cleared and doesn't fall
  // back to the known one.
  const details = { ...known, ...draft.value };
  const edits = editsIn(draft.value, known);
  // Without edits, Save merely closes the page. If `problemOf` objects to the account as it
  // already stands, the draft is submitted all the same, so that the problem is reported.
  const isDone = Object.keys(edits).length === 0 && problemOf(edits, known) === undefined;
  const save = isDone ? close : draft.submit;

  // Props shared by the text fields. They are spread first, so a field can override them: the
  // location, as the last one, replaces `nextField` with `save` and shows `go` on the enter key.
  const fieldFor = (field: keyof AccountDetails, label: string) => ({
    label,
    placeholder: label,
    value: details[field],
    // Replaces the whole draft, so the other typed fields have to be carried over.
    onChange: (text: string) => draft.change({ ...draft.value, [field]: text }),
    filter: withoutEmoji,
    enterKeyHint: 'next' as const,
    onSubmitted: 'nextField' as const,
  });
  const device = settingsTexts.primaryDeviceNames[primaryDeviceOf(member)];
  return (
    <PageScaffold
      title={settingsTexts.account}
      testKey="e2e:edit_account_screen"
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={<HeaderTextAction label={commonTexts.save} onTap={save} />}
    >
      <div className={css.form}>
        <div className={css.names}>
          <AppTextField
            {...fieldFor('firstName', accountTexts.first)}
            autofocus
            autoCapitalize="words"
            autoComplete="given-name"
            testKey="e2e:first_name_input"
          />
          <AppTextField
            {...fieldFor('lastName', accountTexts.last)}
            autoCapitalize="words"
            autoComplete="family-name"
            testKey="e2e:last_name_input"
          />
        </div>
        <AppTextField
          {...fieldFor('username', commonTexts.username)}
          {...usernameField}
          ref={username}
          maxLength={40}
          errorText={draft.errorOf('username')}
          testKey="e2e:username_input"
        />
        <AppTextField
          {...fieldFor('location', commonTexts.location)}
          maxLength={60}
          autoCapitalize="sentences"
          enterKeyHint="go"
          onSubmitted={save}
          testKey="e2e:location_input"
        />
        <ChangeableField
          label={commonTexts.email}
          value={member?.email ?? ''}
          onChange={() => goTo('confirmPassword', { type: 'email' })}
          testKey="e2e:email_field"
        />
        <ChangeableField
          label={accountTexts.passwordLabel}
          value="password" // placeholder, shown as eight dots
          obscureText
          onChange={() => goTo('confirmPassword', { type: 'password' })}
          testKey="e2e:password_field"
        />
        <ChangeableField
          label={settingsTexts.primaryDevice}
          value={device}
          helperText={settingsTexts.primaryDeviceInfo}
          onChange={() => goTo('editPrimaryDevice', {})}
          testKey="e2e:primary_device_field"
        />
      </div>
    </PageScaffold>
  );
}
