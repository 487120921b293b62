import type { ComponentProps } from 'react';
import css from './LineInput.module.css';

/** A field of one line. A hint that is too long for it ends by an ellipsis, also while the field has the focus. */
export const LineInput = ({ className = '', ...input }: ComponentProps<'input'>) => (
  <span data-hint={input.placeholder} className={css.line}>
    <input {...input} className={`${css.input} ${className}`} />
  </span>
);
