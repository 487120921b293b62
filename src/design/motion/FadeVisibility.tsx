import type { ReactNode } from 'react';
import css from './FadeVisibility.module.css';

interface FadeVisibilityProps {
  readonly isVisible: boolean;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/** Fades its content in and out. Hidden content keeps its place, but is inert. */
export const FadeVisibility = ({ isVisible, className = '', children }: FadeVisibilityProps) => (
  <div inert={!isVisible} className={`${css.content} ${className}`}>
    {children}
  </div>
);
