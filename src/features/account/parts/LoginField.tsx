import type { ReactNode } from 'react';
import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { basicTexts } from '#l10n/basic.ts';
import css from './LoginField.module.css';

interface LoginFieldProps extends AppTextFieldProps {
  readonly label: string;
  /** Shown on top of the field. */
  readonly children?: ReactNode;
}

/** A field of the sign-in form. Its text scales less than others, so that it fits. */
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
