import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { settingsTexts } from '#l10n/settings.ts';

interface ChangeableFieldProps extends Pick<
  AppTextFieldProps,
  'value' | 'obscureText' | 'helperText' | 'testKey'
> {
  readonly label: string;
  /** Opens the page where it is changed. */
  readonly onChange: () => void;
}

/** Shows what has a page of its own to change it. */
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
