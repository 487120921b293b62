import { useRef, useState } from 'react';
import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { tell, withProgress } from '#design/layer/showAppModal.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { problemOfUsername, usernameField } from '#features/profile/username.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { saveUsername } from './saveUsername.ts';

/** A field for the member's username, and what saves it. Then they go on, if they are still there. */
export function useUsernameField(goOn: () => Promise<void> | void) {
  const [typed, type] = useState('');
  const [taken, setTaken] = useState<ReadonlySet<string>>(new Set());
  const input = useRef<HTMLInputElement>(null);
  const visit = useVisit();
  const username = typed.trim();
  const [, save] = useTask(async () => {
    const problem = problemOfUsername(username);
    if (problem !== undefined) return tell(commonTexts.error, problem);
    const outcome = await withProgress(() => saveUsername(username));
    if (visit.aborted) return;
    if (outcome === 'saved') return goOn();
    if (outcome === 'refused') return tell(commonTexts.error, socialTexts.failedToSetUsername);
    setTaken(new Set([...taken, username]));
    input.current!.focus();
  });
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
