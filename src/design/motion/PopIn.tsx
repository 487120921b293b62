import type { ReactNode } from 'react';
import css from './PopIn.module.css';

/** Its content springs up once, when it is first seen. */
export const PopIn = ({ children }: { readonly children: ReactNode }) => (
  <div className={css.popIn}>{children}</div>
);
