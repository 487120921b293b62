/*
 * A sample form step with a single question. The typed name is kept in state, and the button at
 * the bottom gets its handler once the name is valid.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import css from './Sample.module.css';

/** One step of a form. */
export function SampleFormStep() {
  const [name, setName] = useState('');
  // Trimmed for this check alone, so a name made of spaces does not count. The greeting uses the
  // name as it was typed, including spaces around it.
  const isValid = name.trim() !== '';
  const submit = () => showAppSnackBar(`Welcome, ${name}!`);
  return (
    <PageScaffold bottom={<AppButton label="Continue" onTap={isValid ? submit : undefined} />}>
      <h2 className={css.question}>What’s your first name?</h2>
      <AppTextField
        autofocus
        label="First Name"
        value={name}
        onChange={setName}
        helperText="Only friends see it"
      />
    </PageScaffold>
  );
}
