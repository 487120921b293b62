import type { ReactNode } from 'react';
import css from './ScanPose.module.css';

const Picture = ({ children }: { readonly children: ReactNode }) => (
  <svg viewBox="-98 -114 196 130" aria-hidden className={css.picture}>
    <circle cy="-92" r="7" fill="currentColor" stroke="none" />
    <path d="M0-76V-46" strokeWidth="13" />
    {children}
  </svg>
);

/** Drawing of the pose for the front photo, with spread arms and legs. */
export const FrontPose = () => (
  <Picture>
    <path d="M-3-78-14-60-23-42M3-78 14-60 23-42M-3-44-8-22-11 0M3-44 8-22 11 0" strokeWidth="7" />
  </Picture>
);

/** Drawing of the pose for the side photo, facing left with the arms close to the body. */
export const SidePose = () => (
  <Picture>
    <path d="M0-44V0H-6" strokeWidth="7" />
    <path d="M1-76 2-58 0-41" strokeWidth="6" className={css.nearArm} />
  </Picture>
);
