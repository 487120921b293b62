import type { ComponentProps } from 'react';
import css from './LineInput.module.css';

/**
 * A single-line input. A long placeholder ends with an ellipsis, even while the field has the
 * focus.
 */
export const LineInput = ({ className = '', ...input }: ComponentProps<'input'>) => (
  <span data-hint={input.placeholder} className={css.line}>
    <input {...input} className={`${css.input} ${className}`} />
  </span>
);
