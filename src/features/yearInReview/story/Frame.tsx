import type { ReactNode } from 'react';
import css from './Frame.module.css';

interface FrameProps {
  readonly ground?: ReactNode;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/** The content area of a page, between the top bar and the bottom, with an optional background. */
export const Frame = ({ ground, className = '', children }: FrameProps) => (
  <>
    {ground && <div className={css.ground}>{ground}</div>}
    <div className={`${css.content} ${className}`}>{children}</div>
  </>
);
