/*
 * A playground where the text and the behavior of a snackbar can be set before it is shown. The
 * fields write to the state, and the button at the bottom reads it when tapped.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { ValuePicker } from '#design/fields/ValuePicker.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import css from './Playground.module.css';

/**
 * These strings are the options of the picker and are also compared in the code, so renaming one
 * means changing the comparisons below too.
 */
const behaviors = ['Fixed', 'Floating'];

/** Shows a snackbar with any text. */
export function SnackBarPage() {
  const [text, setText] = useState('');
  const [behavior, setBehavior] = useState(behaviors.indexOf('Floating'));
  // The state holds a position, so it is turned back into its name first: position 0 is 'Fixed'
  // and gives `isFixed: true`, position 1 gives false.
  const show = () => showAppSnackBar(text, { isFixed: behaviors[behavior] === 'Fixed' });
  return (
    <PageScaffold
      title="Snackbar"
      bottom={<AppButton label={commonTexts.show} onTap={text === '' ? undefined : show} />}
    >
      <div className={css.settings}>
        <AppTextField label="Text" value={text} onChange={setText} autoCapitalize="sentences" />
        <ValuePicker label="Behavior" options={behaviors} index={behavior} onChange={setBehavior} />
      </div>
    </PageScaffold>
  );
}
