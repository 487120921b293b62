import type { ReactNode } from 'react';
import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { basicTexts } from '#l10n/basic.ts';
import css from './LoginField.module.css';

interface LoginFieldProps extends AppTextFieldProps {
  readonly label: string;
  /** Lies over the field. */
  readonly children?: ReactNode;
}

/** A field for what a member signs in with. Its text grows less than others, to stay in sight. */
export const LoginField = ({ children, ...field }: LoginFieldProps) => (
  <div className={css.field}>
    <AppTextField placeholder={field.label} {...field} />
    {children}
  </div>
);

export const EmailField = (field: Omit<LoginFieldProps, 'label'>) => (
  <LoginField
    label={basicTexts.email}
    inputMode="email"
    autoComplete="email"
    autoCapitalize="none"
    {...field}
  />
);
