import { useRef, useState } from 'react';
import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import type { Here } from '#design/screen/here.ts';
import { useTask } from '#design/screen/useTask.ts';
import { problemOfUsername, usernameField } from '#features/profile/username.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { saveUsername } from './saveUsername.ts';

/** A field for the member's username, and what saves it. */
export function useUsernameField(onSaved: (here: Here) => Promise<void> | void) {
  const [typed, type] = useState(() => selectFromStore(selectSignedInMember)?.username ?? '');
  const [taken, setTaken] = useState<ReadonlySet<string>>(new Set());
  const input = useRef<HTMLInputElement>(null);
  const username = typed.trim();
  const [, save] = useTask(
    async (here) => {
      const problem = problemOfUsername(username);
      if (problem !== undefined) return here.tell(commonTexts.error, problem);
      const outcome = await here.save(() => saveUsername(username), { mustStay: true });
      if (outcome === 'saved') return onSaved(here);
      setTaken(new Set([...taken, username]));
      input.current?.focus();
    },
    [commonTexts.error, socialTexts.failedToSetUsername],
  );
  const submit = username === '' ? undefined : () => void save();
  const field: AppTextFieldProps = {
    ...usernameField,
    ref: input,
    semanticLabel: commonTexts.username,
    placeholder: commonTexts.username,
    value: typed,
    onChange: type,
    onSubmitted: submit,
    errorText: taken.has(username) ? accountTexts.usernameAlreadyTaken : undefined,
    trailingAction: 'clear',
    enterKeyHint: 'go',
  };
  return { field, submit };
}
