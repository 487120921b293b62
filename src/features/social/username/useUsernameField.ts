/*
 * Turns the signed-in member's username into an editable draft and the props of a text field.
 * Typing changes the draft, problemOf judges what was typed, and submitting hands it to
 * saveUsername, whose errors the draft reports. The submit function is returned as well as being
 * placed in the field, so a button next to the field can do exactly what the keyboard does.
 */
import { useRef } from 'react';
import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { focusOn } from '#design/focus/focusOn.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useDraft } from '#design/hooks/useDraft.ts';
import { problemOfUsername, usernameField } from '#features/profile/username.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { saveUsername } from './saveUsername.ts';

/** Returns the props of a text field for the username, and a function to save it. */
export function useUsernameField(onSaved: (context: TaskContext) => Promise<void> | void) {
  const member = useFromStore(selectSignedInMember);
  const input = useRef<HTMLInputElement>(null);
  const draft = useDraft({
    savedValue: { username: member?.username ?? '' },
    problemOf({ username }) {
      const problem = problemOfUsername(username);
      return problem && ([commonTexts.error, problem] as const);
    },
    // Needs a signed-in member when it runs. The fallback for a missing member above covers the
    // shown value, not the save.
    save: ({ username }) => saveUsername(member!, username),
    mustStay: true,
    failure: [commonTexts.error, socialTexts.failedToSetUsername],
    onFieldError: () => focusOn(input.current),
    onSaved,
  });
  const { username } = draft.value;
  // Without a name there is no submit function at all, so the caller can tell from undefined that
  // there is nothing to save.
  const submit = username === '' ? undefined : draft.submit;
  const field: AppTextFieldProps = {
    ...usernameField,
    ref: input,
    semanticLabel: commonTexts.username,
    placeholder: commonTexts.username,
    value: username,
    onChange: (typed) => draft.change({ username: typed }),
    onSubmitted: submit,
    errorText: draft.errorOf('username'),
    trailingAction: 'clear',
    enterKeyHint: 'go',
  };
  return { field, submit };
}
