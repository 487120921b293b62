import { useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { AppButton } from '../buttons/AppButton.tsx';
import { useTask } from '../screen/useTask.ts';
import { AppTextField } from './AppTextField.tsx';
import css from './DescriptionForm.module.css';

interface DescriptionFormProps {
  /** When it fails, the form says so and keeps the text. */
  readonly onSubmit: (description: string) => Promise<void>;
}

/** Takes a description and sends it: what a tester wants to say of the page. */
export function DescriptionForm({ onSubmit }: DescriptionFormProps) {
  const [description, setDescription] = useState('');
  const [sending, send] = useTask((_here, text: string) => onSubmit(text), null);
  return (
    <div className={css.form}>
      <AppTextField
        label={commonTexts.description}
        value={description}
        onChange={setDescription}
        errorText={sending.error === undefined ? undefined : commonTexts.genericErrorMessage}
        autoCapitalize="sentences"
        maxLines={3}
      />
      <AppButton
        label={commonTexts.submit}
        loading={sending.busy}
        onTap={() => void send(description)}
        className={css.submit}
      />
    </div>
  );
}
