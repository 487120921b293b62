import { Logo } from '../images/Logo.tsx';
import css from './LoadingLogotype.module.css';

/** The logo in place of a video that is still loading. */
export const LoadingLogotype = () => (
  <div aria-hidden className={css.room}>
    <Logo className={css.logo} />
  </div>
);
