import type { ReactNode } from 'react';
import css from './Frame.module.css';

interface FrameProps {
  readonly ground?: ReactNode;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/** The room of a story's page between its bar and its end, before a ground that comes up with it. */
export const Frame = ({ ground, className = '', children }: FrameProps) => (
  <>
    {ground && <div className={css.ground}>{ground}</div>}
    <div className={`${css.content} ${className}`}>{children}</div>
  </>
);
