import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { settingsTexts } from '#l10n/settings.ts';

interface ChangeableFieldProps extends Pick<
  AppTextFieldProps,
  'value' | 'obscureText' | 'helperText' | 'testKey'
> {
  readonly label: string;
  /** Called when the member taps Change. */
  readonly onChange: () => void;
}

/** A read-only field with a Change button, which opens another page. */
export const ChangeableField = ({ onChange, ...field }: ChangeableFieldProps) => (
  <AppTextField
    {...field}
    enabled={false}
    onChange={() => {}}
    trailingAction={{
      text: settingsTexts.change,
      semanticLabel: `${settingsTexts.change} ${field.label}`,
      onTap: onChange,
    }}
  />
);
